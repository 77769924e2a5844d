import { isRecord } from '~/platform/records'
import type { TranslationTable } from './language-files'

/**
 * Accounts may have words of their own for keys that the code no longer has, or no longer has everywhere. Whoever renames
 * a key adds it here: 'OLD.KEY': 'NEW.KEY'. A text for one thing that became a form of another says so: 'ONE_POST': 'POSTS number'.
 */
const moved: Readonly<Record<string, string>> = {
  'COMMON.ACTIONS.DECLINE': 'EMPLOYEEAPP.RESERVATIONS.ACTIONS.DECLINE_CONSENT',
  'COMMON.ACTIONS.NEXT': 'COMMON.ACTIONS.NEXT_STEP',
  'COMMON.LABELS.AUTHOR': 'COMMON.LABELS.AUTHORS count',
  'COMMON.LABELS.DAY': 'COMMON.LABELS.DAYS interval',
  'COMMON.LABELS.MONTH': 'COMMON.LABELS.MONTHS interval',
  'COMMON.LABELS.NAME': 'COMMON.LABELS.PERSON_NAME',
  'COMMON.LABELS.NONE': 'CHANNELS.LABELS.NO_ICON',
  'COMMON.LABELS.OFF': 'PUBLISHING.MAIL.OFF',
  'COMMON.LABELS.RECURRENCE.AFTER_ONE': 'COMMON.LABELS.RECURRENCE.AFTER_TIMES number',
  'COMMON.LABELS.WEEK': 'COMMON.LABELS.WEEKS interval',
  'COMMON.LABELS.YEAR': 'COMMON.LABELS.YEARS interval',
  'COMMON.SOCIAL.COMMENT': 'EMPLOYEEAPP.ANALYTICS.LABELS.COMMENT',
  'COMMON.SOCIAL.ONE_ANSWER': 'COMMON.SOCIAL.NUMBER_OF_ANSWERS totalComments',
  'COMMON.SOCIAL.ONE_COMMENT': 'COMMON.SOCIAL.NUMBER_OF_COMMENTS totalComments',
  'COMMON.SOCIAL.ONE_REACTION': 'COMMON.SOCIAL.NUMBER_OF_REACTIONS totalReactions',
  'COMMON.SOCIAL.ONE_VIEW': 'COMMON.SOCIAL.NUMBER_OF_VIEWS totalViews',
  'DEVICES.REGISTRATION.PROGRESS_ONE': 'DEVICES.REGISTRATION.PROGRESS_BEGIN total',
  'DEVICES.REGISTRATION.REGISTER_ONE': 'DEVICES.REGISTRATION.REGISTER_ALL number',
  'EMPLOYEEAPP.CHANNELS.LABELS.ONE_FOLLOWER': 'EMPLOYEEAPP.CHANNELS.LABELS.FOLLOWERS number',
  'EMPLOYEEAPP.CHANNELS.LABELS.ONE_NEW_POST': 'EMPLOYEEAPP.CHANNELS.LABELS.NEW_POSTS number',
  'EMPLOYEEAPP.CHANNELS.LABELS.ONE_POST': 'EMPLOYEEAPP.CHANNELS.LABELS.POSTS number',
  'EMPLOYEEAPP.COMMUNITY.LABELS.ONE_MEMBER': 'EMPLOYEEAPP.COMMUNITY.LABELS.MEMBERS number',
  'EMPLOYEEAPP.CONCIERGE.LABELS.ONE_PLACE': 'EMPLOYEEAPP.CONCIERGE.LABELS.PLACES count',
  'EMPLOYEEAPP.EVENTS.LABELS.THREE_COME': 'EMPLOYEEAPP.EVENTS.LABELS.MANY_COME others',
  'EMPLOYEEAPP.PAGES.ONE_VIEW': 'EMPLOYEEAPP.PAGES.VIEWS numberOfViews',
  'EMPLOYEEAPP.POLLS.ONE_VOTE': 'EMPLOYEEAPP.POLLS.NUMBER_OF_VOTES number',
  'EMPLOYEEAPP.RESERVATIONS.LABELS.ONE_PERSON': 'EMPLOYEEAPP.RESERVATIONS.LABELS.PEOPLE_COUNT count',
  'EMPLOYEEAPP.RESERVATIONS.LABELS.UNTIL': 'EMPLOYEEAPP.RESERVATIONS.LABELS.UNTIL_MOMENT',
  'EMPLOYEEAPP.SEARCH.LABELS.IN': 'EMPLOYEEAPP.SEARCH.LABELS.IN_FOLDER',
  'EMPLOYEEAPP.SHAREBOX.ERRORS.TITLE': 'EMPLOYEEAPP.SHAREBOX.ERRORS.QUESTION',
  'EMPLOYEEAPP.TOPIC_PAGE.ERRORS.NAME_REQUIRED': 'SPACES.CATEGORIES.NEEDS_NAME',
  'EMPLOYEEAPP.VISITORS.LABELS.TOTAL_VISITOR': 'EMPLOYEEAPP.VISITORS.LABELS.TOTAL_VISITORS count',
  'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_IMPORT_ATTENDEE_ERROR':
    'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_IMPORT_ATTENDEE_ERROR_MULTIPLE totalEntries',
  'EMPLOYEEAPP.VISITORS.LABELS.VISIT_BEFORE_TODAY': 'EMPLOYEEAPP.VISITORS.LABELS.VISITS_BEFORE_TODAY number',
  'EMPLOYEEAPP.VISITORS.LABELS.VISIT_EARLIER_THIS_WEEK': 'EMPLOYEEAPP.VISITORS.LABELS.VISITS_EARLIER_THIS_WEEK number',
  'KIT.1_CHANGE': 'KIT.NUMBER_CHANGES number',
  'KIT.COLOUR': 'KIT.COLOR',
  'KIT.FILM': 'KIT.VIDEO',
  'KIT.FILMS': 'KIT.VIDEOS',
  'KIT.FILM_OR_PAGE_FROM_SOMEWHERE_ELSE': 'KIT.VIDEO_OR_PAGE_FROM_SOMEWHERE_ELSE',
  'KIT.FLAT_FLOOR_OR_COMPANY': 'KIT.APARTMENT_FLOOR_OR_COMPANY',
  'KIT.PICK_A_COLOUR': 'KIT.PICK_A_COLOR',
  'KIT.POSTCODE': 'KIT.POSTAL_CODE',
  'KIT.THE_FILM_DIDN_T_LOAD': 'KIT.THE_VIDEO_DIDN_T_LOAD',
  'KIT.TOWN': 'KIT.CITY',
  'KIT.WHERE_THE_FILM_OR_PAGE_IS': 'KIT.WHERE_THE_VIDEO_OR_PAGE_IS',
  'LIBRARY.LABELS.DELETE_ONE': 'LIBRARY.LABELS.DELETE_SEVERAL number',
  'PUBLISHING.TARGETS.ONE_SINGLE': 'PUBLISHING.TARGETS.SOME_SINGLE number',
}

/** Puts an account's texts where the client looks for them today. */
export function moveTexts(texts: TranslationTable): void {
  for (const [from, to] of Object.entries(moved)) {
    const [key = '', number] = to.split(' ')
    const [text, other] = [find(texts, from), find(texts, key)]
    if (!text) continue
    if (!number) put(texts, key, other ?? text)
    // Without words for several, ours are better.
    else if (other) {
      const several = other.replace(new RegExp(`{{\\s*${number}\\s*}}`), '#')
      put(texts, key, `{{${number} | one: ${text} | other: ${several}}}`)
    }
  }
}

function find(texts: TranslationTable, key: string): string | undefined {
  let found: unknown = texts
  for (const name of key.split('.')) found = isRecord(found) ? found[name] : undefined
  return typeof found === 'string' ? found : undefined
}

function put(texts: TranslationTable, key: string, text: string): void {
  const names = key.split('.')
  const last = names.pop()!
  let family = texts
  for (const name of names) {
    const next = family[name]
    family = family[name] = isRecord(next) ? next : {}
  }
  family[last] = text
}
