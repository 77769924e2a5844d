/** Something drawn on a floor's plan. Its coordinates are the plan's pixels, counted from the upper left corner. */
export interface PlanShape {
  type: 'Feature'
  geometry:
    | { type: 'Point'; coordinates: PlanPoint }
    | { type: 'LineString'; coordinates: PlanPoint[] }
    | { type: 'Polygon' | 'MultiLineString'; coordinates: PlanPoint[][] }
  properties?: Record<string, unknown> | null
}

export type PlanPoint = [x: number, y: number]
