/** Whether a channel has a page that everybody can open who knows its address. */
export interface WebPublishingConfig {
  enabled: boolean
}

export interface WebPublishingStatus extends ServerWebPublishingStatus {
  /** The code that shows the page inside another one. Empty while there is no page. */
  embedUrl: string
}

export interface ServerWebPublishingStatus {
  /** "Pending" while the page is being made. */
  status: 'Undefined' | 'Pending' | 'Ready'
  /** In bytes. */
  size?: number
  lastPublishedAt?: string
  publishedUrl?: string
}
