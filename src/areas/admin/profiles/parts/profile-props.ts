/** What page and dialog give each profile. */
export interface ProfileProps {
  id: string
  /** What the link that led to the page calls it. */
  givenName?: string
  /** Hears what to call the page or the dialog. */
  onNameLoad(name: string): void
}
