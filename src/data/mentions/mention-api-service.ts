import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { createTask, type Task } from '~/platform/requests/task'
import type { MentionedRecord } from './mentioned-record'

/** A word in a text that leads to somebody or something. */
export interface Mention {
  id: string
  resource?: MentionResource
}

export interface MentionResource {
  id: string
  /** "user", "page", "story", "event" or "feed", in any case. */
  type?: string
  currentUserHasAccess?: boolean
  isDeleted?: boolean
  /** `subType` is "community" or "topic" for those feeds, in any case. */
  metadata?: MentionMetadata
}

/** With all that a card shows, where that was asked for. */
type MentionMetadata = { publishStatus?: string; subType?: string } & Partial<
  Omit<MentionedRecord, 'id' | 'kind' | 'isDeleted' | 'currentUserHasAccess' | 'mentionableResourceId'>
>

/** Something to mention, as the picker offers it. */
export interface MentionableResource {
  id: string
  type: string
  name: string
  subtitle?: string
  thumbnail?: string
}

export const mentionApiService = {
  /** With all that decides where it leads. */
  getMention: (mentionId: string | null | undefined): Task<Mention> =>
    mentionId
      ? sendHttpRequest({
          url: address`${base()}/mentions/${mentionId}?fields=currentUserHasAccess,isDeleted,publishStatus,subType`,
        })
      : createTask(({ reject }) => reject('Mention id is required')),

  /** With all that a small card of it shows. */
  getMentionedRecord: (mentionId: string): Task<MentionedRecord> =>
    sendHttpRequest<Mention>({ url: address`${base()}/mentions/${mentionId}` }).map(({ resource }) => {
      const { id = '', type = '', isDeleted = false, currentUserHasAccess = false, metadata } = resource ?? {}
      return {
        spaceType: metadata?.subType ?? '',
        ...metadata,
        id,
        kind: type,
        isDeleted,
        currentUserHasAccess,
        mentionableResourceId: mentionId,
      }
    }),

  /** Several types are separated by commas. */
  getMentionableResources: (
    type: string,
    keyword: string,
    fields: string[] = [],
  ): Task<{ items: MentionableResource[] }> =>
    sendHttpRequest<{ items?: MentionableResource[] }>({
      url: address`${base()}/resources?types=${type}&keyword=${keyword}&fields=${fields}`,
    }).map((answer) => ({ ...answer, items: answer.items ?? [] })),
}

const base = configurationService.getMentionServiceUrl
