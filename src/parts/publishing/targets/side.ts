import type { ComponentType } from 'react'
import type { CountedTarget } from '~/data/publishing/count-targets'
import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import type { PublishingTarget } from '~/data/publishing/publishing-target'
import type { TargetTag } from '~/data/targets/target'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { PickedItem } from '~/parts/targets/dialogs'
import type { TargetTagsProps } from '~/parts/targets/target-tags-input'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import type { CountedNoun } from '~/platform/texts/item-count'
import type { PublishedRow } from './published-row'

/** Wherever displays and people differ. All else about publishing to them is the same. */
export interface Side {
  kind: 'device' | 'user'
  /** What the directory calls them, separated by commas. */
  targetTypes: string
  /** What to narrow the list to; the first one stands for all. */
  types: () => ListFilter['items']
  /** Whether one of the targets stands for all there are, so that the others don't matter. */
  isPublishedToAll: (target: PublishTarget, source: PublishedSource) => boolean
  /** Single displays or people, through whatever they belong to. */
  findReached: (sourceId: string, criteria: Criteria) => Task<ListPage<PublishingTarget>>
  save: (source: PublishedSource, added: PublishTarget[], isReplacing?: boolean) => Promise<PublishTarget[]>
  /** Everybody takes the place of those who were chosen. Displays of other places stay. */
  replacesAll: boolean
  /** No longer publishes to all. What else was chosen for displays doesn't show meanwhile, and so mustn't go with it. */
  takeBackAll: (source: PublishedSource, all: PublishTarget) => Promise<PublishTarget[]>
  readAll: (source: PublishedSource) => Promise<Everything>
  columns: () => readonly TableColumn<PublishedRow>[]

  /** A field for some of them. */
  Field: ComponentType<TargetTagsProps>
  /** Writes what people choose into the list. It rejects when they don't. */
  openPicker: (selectedItems: PickedItem[]) => Promise<void>
  toTarget: (tag: TargetTag) => PublishTarget
  /** Says who is reached, "all 41 users of Old Town", if that is a whole place. People are asked first then. */
  describePlaces?: (targets: PublishTarget[]) => Promise<string | undefined>
  /** Stands there while nothing could be published to. */
  NothingThere: ComponentType
  texts: () => SideTexts
}

/** What a publisher could choose. */
export interface Everything {
  /** How many there are at all. */
  registered: number
  /** The one target that stands for all, if there is one. */
  all?: {
    target: PublishTarget
    label: string
    /** "all 14 displays of Harbour House" */
    inWords: string
    /** Why nobody should choose it. */
    reasonAgainst?: string
  }
}

interface SideTexts {
  title: string
  hint: string
  fieldPlaceholder: string
  /** While something was typed that nobody and nothing is called. */
  unknown: string
  searchPlaceholder: string
  /** One of those who are reached in the end. */
  noun: CountedNoun
  /** While nothing has been chosen. */
  nothing: (type: PublishedSource['type']) => string
  notCounted: string
  /** In place of the box, for those who can only look. */
  forAll: string
}

/** The kind of what was suggested, found in a picker, or published to before. */
export const typeOfTag = ({ type }: TargetTag): ResourceType | undefined =>
  Object.values(RAZEnums.ResourceType).find((kind) => kind === type)

export const asCounted = ({ targetId, targetType }: PublishTarget): CountedTarget => ({
  id: targetId ?? '',
  type: targetType,
})
