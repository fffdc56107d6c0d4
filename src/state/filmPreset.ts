/** What a look adds besides its colours. */
export interface FilmCharacteristics {
  hasLightLeak: boolean;
  hasDust: boolean;
  /** Degrees. Kept in every copy; photos are drawn level. */
  tilt: number;
  /** CSS colour, drawn over the photo with soft light. */
  colorCast: string;
}

/** One film look. A photo keeps its own copy, so that a later change of the table leaves it alone. */
export interface FilmPreset {
  id: string;
  name: string;
  /** In a table entry translated at each read; in a stored copy the text of that moment. */
  displayName: string;
  collection?: string;
  description?: string;
  saturation: number;
  contrast: number;
  /** 1 changes nothing; what is above or below is added to every channel. */
  brightness: number;
  /** In steps of 255: added to red, 0.6 of it taken from blue. */
  warmth: number;
  fade: number;
  grain: number;
  vignette: number;
  /** Paper colour of the card. */
  borderColor: string;
  /** Points; the card's insets follow from it. */
  borderWidth: number;
  previewColor: string;
  /** Seconds. */
  developTime: number;
  characteristics: FilmCharacteristics;
}
