import { t } from '~/platform/texts/texts'

/** What people can start right from the search, under the names that carry it out. */
export type QuickActionKey = 'createPost' | 'createReservation' | 'inviteVisitor' | 'createEventPost'

export interface QuickAction {
  /** What it is called in the person's language. */
  getName: () => string
  /** Lower ones come first. */
  priority: number
}

/** An action without its flag is never offered. */
export interface QuickActionPermissions {
  canPost?: boolean
  canCreateReservation?: boolean
  canInviteVisitor?: boolean
  canCreateEvent?: boolean
}

export type QuickActions = Partial<Record<QuickActionKey, QuickAction>>

const createPost: QuickAction = {
  getName: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTIONS.CREATE_POST', 'Create a post'),
  priority: 1,
}
const createReservation: QuickAction = {
  getName: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTIONS.CREATE_RESERVATION', 'Book a place'),
  priority: 2,
}
const inviteVisitor: QuickAction = {
  getName: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTIONS.INVITE_VISITOR', 'Invite a visitor'),
  priority: 3,
}
const createEventPost: QuickAction = {
  getName: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTIONS.CREATE_EVENT', 'Create an event'),
  priority: 4,
}

const all = { createPost, createReservation, inviteVisitor, createEventPost }

/**
 * The words that bring actions up, in English and in the person's language. Each stays a single word in every language:
 * what people type is looked up word by word.
 */
export const quickActionMapper: Record<string, { getWord: () => string; actions: QuickActions }> = {
  CREATE: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.CREATE', 'create'), actions: all },
  NEW: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.NEW', 'new'), actions: all },
  POST: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.POST', 'post'), actions: { createPost } },
  EVENT: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.EVENT', 'event'), actions: { createEventPost } },
  BOOK: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.BOOK', 'book'), actions: { createReservation } },
  RESERVE: {
    getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.RESERVE', 'reserve'),
    actions: { createReservation },
  },
  INVITE: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.INVITE', 'invite'), actions: { inviteVisitor } },
  VISITOR: { getWord: () => t('EMPLOYEEAPP.SEARCH.QUICK_ACTION_WORDS.VISITOR', 'visitor'), actions: { inviteVisitor } },
}
