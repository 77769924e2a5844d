import { address } from '~/platform/requests/address'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { createTask, type Task } from '~/platform/requests/task'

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
  metadata?: { publishStatus?: string; subType?: string }
}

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
