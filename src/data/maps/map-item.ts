export type { PlanPoint, PlanShape } from '~/platform/plan-shape'

/** Numbers may come as numbers or as texts. The keys stand in `MapEnums`. */
export type MapMetadata = Record<string, string | number | null>

/** A picture that belongs to a building or a place. */
export interface MediaAsset {
  /** "buildingPhoto" or "roomPhoto". */
  key: string
  contentId?: string
  /** "Image". */
  type?: string
  /** In place of a content, while it is saved: where the file has just been uploaded to. */
  workspaceUrl?: string
}

/** How a place or a zone is drawn. What is missing comes from the theme. */
export interface MapItemStyle {
  /** True and false, or such words as "Show", "Hide" and "Auto". */
  showLabel?: string | boolean | null
  showMarker?: string | boolean | null
  showHealth?: string | boolean | null
  markerStyle?: string | null
  markerSize?: number | null
  color?: string | null
  fillColor?: string | null
  labelColor?: string | null
}
