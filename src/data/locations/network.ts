/** A location: the organisation itself, a region, a campus or a building. */
export interface Network {
  id: string
  name: string
  type?: string
  /** Missing for a top location. */
  parentId?: string
}
