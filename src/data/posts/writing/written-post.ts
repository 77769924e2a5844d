import { observable } from 'mobx'
import type { FeedTargetItem } from '~/data/feeds/feed-target-items'
import { timeZoneOfDevice } from '~/platform/time/schedules'
import { type EventTimes, suggestEventTimes } from './event-times'
import { type Featuring, notFeatured } from './featuring'
import type { SocialOptions } from './social'

/**
 * A post while somebody writes it. It changes in place and is observable. Days are texts such as "2024-05-01", and times
 * such as "09:30", so that all of it can wait on the device.
 */
export interface WrittenPost {
  kind: WrittenKind
  feed: PostTarget | null
  title: string
  /** Of what people write here, only events and contents of the library have one. */
  canChangeTitle: boolean
  article: { html: string; text: string }
  tags: string[]
  author: { id: string; name: string }
  social: SocialOptions
  window: VisibleDays
  featuring: Featuring
  event: WrittenEvent
}

/** Contents of the library are only changed here. */
export type WrittenKind = 'post' | 'event' | 'content'

/** Where a post goes to. */
export type PostTarget = Pick<FeedTargetItem, 'id' | 'title' | 'subtitle' | 'imageSrc' | 'postTypes'>

/** The first and the last day on which people see it. Without them it is from now, and for good. */
export interface VisibleDays {
  firstDay: string
  lastDay: string
}

export interface WrittenEvent extends EventTimes {
  /** As people typed it, or the name of a known place. */
  location: string
  isRsvpEnabled: boolean
}

export const maxCharacters = 150

export const createWrittenPost = (
  kind: WrittenKind,
  author: WrittenPost['author'],
  given: Partial<WrittenPost> = {},
): WrittenPost =>
  observable({
    kind,
    feed: null,
    title: '',
    canChangeTitle: kind !== 'post',
    article: { html: '', text: '' },
    tags: [],
    author,
    social: {},
    window: { firstDay: '', lastDay: '' },
    featuring: notFeatured,
    event: { ...suggestEventTimes(timeZoneOfDevice()), location: '', isRsvpEnabled: true },
    ...given,
  })
