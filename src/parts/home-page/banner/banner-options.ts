import type { ComponentType } from 'react'
import type { MediaReference, PostFilter } from '~/data/theme/homepage'

/** What a banner shows, and how. An empty record shows the banner that the account has chosen. */
export interface BannerOptions {
  /**
   * "Feed" and "FeaturedPosts" are posts, "Link" a web page, "Media" a picture or film, "Content" a content of the
   * library; any other one is looked for in the `templates`.
   */
  contentType?: string
  /** Of a "Link", as somebody typed it. */
  url?: string
  /** Of "Media". Only the first is shown. */
  mediaCollection?: BannerMedia[]
  /** Handed on to a component of the `templates`. */
  data?: unknown
  /** Which posts, and how many. */
  filter?: PostFilter & { maxResults?: number }
  /** In pixels. As high as the place around it unless given. */
  height?: number
  /** Seconds for each slide. */
  itemDuration?: number
  touchDrag?: boolean
  mouseDrag?: boolean
  showDots?: boolean
  /** Slides of the caller's own, by the `contentType` that shows them. */
  templates?: Readonly<Record<string, ComponentType<{ data: unknown }>>>
}

export interface BannerMedia extends MediaReference {
  /** "Image", "Video" and so on. */
  contentType?: string
  thumbnailUrl?: string
}
