/** What stands in the watermark of a card. */
export interface WatermarkPreferences {
  /** The main switch: the rest counts only while it is on. */
  isCustomWatermarkEnabled: boolean;
  showMascot: boolean;
  showAppName: boolean;
  showDate: boolean;
  customAppName: string;
}

export const DEFAULT_WATERMARK_PREFERENCES: WatermarkPreferences = {
  isCustomWatermarkEnabled: true,
  showMascot: true,
  showAppName: true,
  showDate: true,
  customAppName: 'Vesklume',
};
