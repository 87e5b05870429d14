/** The page's header, into which the tooltip and the outside weather reach. */
const HEADER_HEIGHT = 56;

/** In pixels, for a phone that lies on its side. */
export const climateReportCompactLayout = {
  /** The value scales end below the weather row. */
  weatherAreaHeight: 40,
  headerHeight: HEADER_HEIGHT,
  /** Room above the highest and below the lowest label of the value scales. */
  paddingTop: 20,
  paddingBottom: 44,
  /** The stripes stand in it, below the plot. */
  marginBottom: 24,
  /** From the top of the page. */
  tooltipMarginTop: 16,
  graphStrokeWidth: 2,
  graphDashArray: '4, 4',
  stripeIconSize: 16,
  stripeIconOffset: 3,
  stripeHeight: 24,
  crosshairStrokeWidth: 1,
  crosshairOffset: 0,
  markerRadius: 5,
  yAxisTickOffset: 10,
  weatherSlotOffsetX: 12,
  weatherSlotOffsetY: 36,
  weatherIconSize: 24,
  weatherTextSize: 13,
  sunnyIconSize: 24,
  /** Above the bottom of the plot. */
  bubbleYPosition: 20,
  bubbleIconYPosition: 28,
};

export type ClimateReportLayout = typeof climateReportCompactLayout;

export const climateReportLargeLayout: ClimateReportLayout = {
  weatherAreaHeight: 80,
  headerHeight: HEADER_HEIGHT,
  paddingTop: 40,
  paddingBottom: 82,
  marginBottom: 40,
  tooltipMarginTop: 56,
  graphStrokeWidth: 4,
  graphDashArray: '8, 8',
  stripeIconSize: 24,
  stripeIconOffset: 7,
  stripeHeight: 40,
  crosshairStrokeWidth: 2,
  crosshairOffset: 40,
  markerRadius: 7,
  yAxisTickOffset: 12,
  weatherSlotOffsetX: 16,
  weatherSlotOffsetY: 48,
  weatherIconSize: 32,
  weatherTextSize: 17,
  sunnyIconSize: 32,
  bubbleYPosition: 28,
  bubbleIconYPosition: 40,
};
