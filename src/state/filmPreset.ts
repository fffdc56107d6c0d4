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
  /**
   * Translated on each read in a table entry. A stored copy holds the text from when it was made.
   */
  displayName: string;
  collection?: string;
  description?: string;
  saturation: number;
  contrast: number;
  /** 1 is neutral. The difference from 1 is added to every channel. */
  brightness: number;
  /** In 8-bit steps. It is added to red, and 0.6 times as much is subtracted from blue. */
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
