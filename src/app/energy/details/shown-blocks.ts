import { ConsumptionDetails, ConsumptionType } from '../../core/energy/consumption';
import { hasCosts } from '../data/month-figures';

/** What each card of the details page gets. A card that would have nothing to say gets nothing and is left out. */
export function shownBlocks(details: ConsumptionDetails | null, chosenType: ConsumptionType) {
  const { graphConsumption, consumptionComparison, heatingHotWaterSplit, roomBreakdown, heatingInsights } =
    details ?? {};
  // A month without costs is shown in energy, as the graph does it.
  const month = graphConsumption?.monthlyAggregation?.requestedMonth;
  const type: ConsumptionType = month && !hasCosts(month) ? 'consumption' : chosenType;
  const compared = type === 'consumption' ? consumptionComparison?.consumption : consumptionComparison?.cost;
  return {
    type,
    comparison: (compared?.comparedToMonthBefore ?? compared?.comparedToYearBefore) ? consumptionComparison : undefined,
    split: heatingHotWaterSplit?.some(({ percentage }) => percentage > 0) ? heatingHotWaterSplit : undefined,
    rooms: roomBreakdown?.requestedMonth.perRoom.length ? roomBreakdown : undefined,
    insights: Object.values(heatingInsights ?? {}).some(Boolean) ? heatingInsights : undefined,
  };
}
