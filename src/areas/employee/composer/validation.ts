import type { Attachments } from '~/data/posts/writing/attachments'
import { isConferenceValid } from '~/data/posts/writing/event-places'
import { getPostType } from '~/data/posts/writing/post-body'
import { hasNoText, type WrittenKind, type WrittenPost } from '~/data/posts/writing/written-post'
import { t } from '~/platform/texts/texts'

export const shareboxValidationCodes = {
  POST_TYPE_DISABLED: 'POST_TYPE_DISABLED',
  REQUIRED_CHANNEL: 'REQUIRED_CHANNEL',
  REQUIRED_TITLE: 'REQUIRED_TITLE',
  REQUIRED_POLL_OPTIONS: 'REQUIRED_POLL_OPTIONS',
  REQUIRED_POLL_LENGTH: 'REQUIRED_POLL_LENGTH',
  REQUIRED_COLLEAGUE: 'REQUIRED_COLLEAGUE',
  REQUIRED_DESCRIPTION: 'REQUIRED_DESCRIPTION',
  REQUIRED_TEXT_POST: 'REQUIRED_TEXT_POST',
  INVALID_LOCATION: 'INVALID_LOCATION',
  INVALID_CONFERENCE_URL: 'INVALID_CONFERENCE_URL',
} as const
export type ShareboxValidationCode = keyof typeof shareboxValidationCodes

const codes = shareboxValidationCodes

/** Each goes on "Before posting you need to:". What a place doesn't take is said by `postTypeDisabledMessages`. */
export const shareboxValidationMessages: Record<ShareboxValidationCode, () => string> = {
  POST_TYPE_DISABLED: () => '',
  REQUIRED_CHANNEL: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.CHANNEL', 'Select where to post to'),
  REQUIRED_TITLE: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.TITLE', 'Give it a title'),
  REQUIRED_POLL_OPTIONS: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.POLL_OPTIONS', 'Add at least two options'),
  REQUIRED_POLL_LENGTH: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.POLL_LENGTH', 'Specify poll duration'),
  REQUIRED_COLLEAGUE: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.COLLEAGUE', 'Add at least one colleague'),
  REQUIRED_DESCRIPTION: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.DESCRIPTION', 'Write a description'),
  REQUIRED_TEXT_POST: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.TEXT', 'Write your post'),
  INVALID_LOCATION: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.LOCATION', 'Select an available location'),
  INVALID_CONFERENCE_URL: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.CONFERENCE', 'Fix conferencing link'),
}

export const postTypeDisabledMessages: Record<Exclude<WrittenKind, 'content'>, () => string> = {
  post: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.NO_POSTS', 'Posts are not allowed in this Community'),
  question: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.NO_QUESTIONS', 'Questions are not allowed in this Community'),
  praise: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.NO_PRAISES', 'Praises are not allowed in this Community'),
  poll: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.NO_POLLS', 'Polls are not allowed in this Community'),
  event: () => t('EMPLOYEEAPP.SHAREBOX.ERRORS.NO_EVENTS', 'Events are not allowed in this Community'),
}

interface Written {
  post: WrittenPost
  attachments: Pick<Attachments, 'items'>
  /** Some servers don't say how long a poll is open. */
  isEdit?: boolean
}

/** What people have to do before the post can go out, in this order. */
export function validatePost(written: Written): ShareboxValidationCode[] {
  const { post, attachments } = written
  const [place] = post.feeds
  const postType = getPostType(post, attachments.items)
  if (place?.postTypes && !place.postTypes.includes(postType)) return [codes.POST_TYPE_DISABLED]
  return [...(place ? [] : [codes.REQUIRED_CHANNEL]), ...checks[post.kind](written)]
}

/** What people read. Questions and polls have their words where others have a title. */
export const writeMissing = (code: ShareboxValidationCode, kind: WrittenKind): string =>
  code === codes.REQUIRED_TITLE && (kind === 'question' || kind === 'poll')
    ? t('EMPLOYEEAPP.SHAREBOX.ERRORS.QUESTION', 'Write your question')
    : shareboxValidationMessages[code]()

type Check = (written: Written) => ShareboxValidationCode[]

const validateTitle: Check = ({ post }) => (post.title.trim() ? [] : [codes.REQUIRED_TITLE])

const validateUserPost: Check = ({ post, attachments }) =>
  hasNoText(post) && attachments.items.length === 0 ? [codes.REQUIRED_TEXT_POST] : []

const validatePollPost: Check = (written) => {
  const { options, pollLength } = written.post.poll
  return [
    ...validateTitle(written),
    ...(options.filter(({ value }) => value.trim()).length < 2 ? [codes.REQUIRED_POLL_OPTIONS] : []),
    ...(pollLength || written.isEdit ? [] : [codes.REQUIRED_POLL_LENGTH]),
  ]
}

const validateEventPost: Check = (written) => {
  const { locations = [], conference } = written.post.event
  return [
    ...validateTitle(written),
    ...(locations.every(({ validWhenSelected }) => validWhenSelected) ? [] : [codes.INVALID_LOCATION]),
    ...(!conference || isConferenceValid(conference) ? [] : [codes.INVALID_CONFERENCE_URL]),
  ]
}

const validatePraisePost: Check = ({ post }) => [
  ...(post.praise.praisedPeople.length > 0 ? [] : [codes.REQUIRED_COLLEAGUE]),
  ...(hasNoText(post) ? [codes.REQUIRED_DESCRIPTION] : []),
]

const checks: Record<WrittenKind, Check> = {
  post: validateUserPost,
  question: validateTitle,
  poll: validatePollPost,
  event: validateEventPost,
  praise: validatePraisePost,
  content: () => [],
}
