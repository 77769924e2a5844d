import { observable, observableRef } from 'mobx'
import type { FeedTargetItem } from '~/data/feeds/feed-target-items'
import { isBlankText, type RichTextContent } from '~/platform/texts/rich-text'
import { timeZoneOfDevice } from '~/platform/time/schedules'
import type { EventSettings, PostDraft } from '../post'
import { type EventTimes, suggestEventTimes } from './event-times'
import { type Featuring, notFeatured } from './featuring'
import type { SocialOptions } from './social'

/**
 * A post while somebody writes it. It changes in place and is observable. Days are texts such as "2024-05-01", and times
 * such as "09:30", so that all of it can wait on the device.
 */
export interface WrittenPost {
  kind: WrittenKind
  /** Where it goes to. What the first one takes can be written. */
  feeds: PostTarget[]
  title: string
  /** News have none: their headline is part of the text. */
  canChangeTitle: boolean
  /** What the quick composer writes. */
  article: { html: string; text: string }
  /** What the other composer writes, in place of the article. It is replaced as a whole. */
  captionContent?: RichTextContent
  tags: string[]
  author: { id: string; name: string }
  social: SocialOptions
  window: VisibleDays
  featuring: Featuring
  event: WrittenEvent
  poll: WrittenPoll
  praise: { praiseType: string; praisedPeople: PraisedPerson[] }
}

/** Contents of the library are only changed here. */
export type WrittenKind = 'post' | 'question' | 'poll' | 'event' | 'praise' | 'content'

/** Where a post goes. */
export type PostTarget = Pick<FeedTargetItem, 'id' | 'title'> & Partial<FeedTargetItem>

/** The first and the last day on which people see it. Without them it is from now, and for good. */
export interface VisibleDays {
  firstDay: string
  lastDay: string
}

export interface WrittenEvent extends EventTimes {
  /** As people typed it, or the name of a known place: what the quick composer writes. */
  location: string
  /** What the other composer writes, in place of it. */
  locations?: WrittenLocation[]
  isRsvpEnabled: boolean
  /** How many can come; everybody, when it is null. */
  capacity: number | null
  /** A new one has a host, or an address of its own. */
  conference: NonNullable<EventSettings['conference']> | null
  /** The booking of its rooms, if it has any yet. */
  bookingId?: string
}

export interface WrittenLocation {
  /** Of a place that people have typed, its name. */
  id: string
  name: string
  /** Such as "Room"; missing where it was typed. */
  type?: string
  locationType?: string
  capacity?: number
  /** Whether it can be had at the event's time. Only rooms and desks can be taken. */
  validWhenSelected: boolean
  /** The booking of this room, for "View more". */
  viewMoreId?: string
  /** The event's time as it is stored. Until somebody moves it, this place is its own, however it stands now. */
  storedFor?: Pick<EventSettings, 'isAllDay' | 'startAt' | 'endAt'>
}

export const takesText = (kind: WrittenKind): boolean => kind !== 'poll'
export const takesTitle = (kind: WrittenKind): boolean => kind !== 'post' && kind !== 'praise'
export const hasNoText = ({ captionContent, article }: Pick<WrittenPost, 'captionContent' | 'article'>): boolean =>
  captionContent ? isBlankText(captionContent) : !article.html

export interface WrittenPoll {
  options: NonNullable<PostDraft['options']>
  /** In days; null until somebody has said so. */
  pollLength: number | null
}

export interface PraisedPerson {
  id: string
  name: string
  email?: string
  avatar?: string
}

export const maxCharacters = 150

/** The longest title of each kind. */
export const getTitleLimit = (kind: WrittenKind): number =>
  kind === 'poll' || kind === 'question' ? 250 : maxCharacters

export const createWrittenPost = (
  kind: WrittenKind,
  author: WrittenPost['author'],
  given: Partial<WrittenPost> = {},
): WrittenPost =>
  observable(
    {
      kind,
      feeds: [],
      title: '',
      canChangeTitle: takesTitle(kind),
      article: { html: '', text: '' },
      captionContent: undefined,
      tags: [],
      author,
      social: {},
      window: { firstDay: '', lastDay: '' },
      featuring: notFeatured,
      poll: { options: [], pollLength: 7 },
      praise: { praiseType: '', praisedPeople: [] },
      ...given,
      // What waits on the device may be older than some of these.
      event: {
        ...suggestEventTimes(timeZoneOfDevice()),
        location: '',
        isRsvpEnabled: true,
        capacity: null,
        conference: null,
        ...given.event,
      },
    },
    { captionContent: observableRef },
  )
