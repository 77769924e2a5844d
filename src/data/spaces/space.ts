/** What somebody who makes a space has said already. */
export interface SpaceOptions {
  type?: 'Topic' | 'Community'
  /** Without one, the current location. */
  locationId?: string
}

export interface NewSpace {
  id: string
  type: 'Topic' | 'Community' | 'Channel'
}

/** The icon that a feed has now, and what else to offer. */
export interface FeedIconOptions {
  /** Anything else than "Channel" has the icons of communities. */
  spaceType?: string
  iconId?: string
  color?: string
  /** Shown while no colour is chosen. */
  defaultColor?: string
  /** These come first. */
  customIcons?: { id: string; type?: string; thumbnail: string; tooltip?: string }[]
}

export interface FeedIcon {
  color: string | null
  /** Missing while only the colour was changed. */
  iconId?: string
  iconThumbnail?: string
}
