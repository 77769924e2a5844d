import type { TextParameters } from './forms'
import { t } from './texts'

type Count = TextParameters[string]

/** "3 displays", "1 display". A count may also be written in another way, such as "1.2K" or "–". */
export const itemCount = (count: Count, noun: CountedNoun): string => nouns[noun](count)

export type CountedNoun = keyof typeof nouns

const nouns = {
  channel: (count: Count) => t('COMMON.COUNTS.CHANNELS', '{{count | one: # channel | other: # channels}}', { count }),
  'channel group': (count: Count) =>
    t('COMMON.COUNTS.CHANNEL_GROUPS', '{{count | one: # channel group | other: # channel groups}}', { count }),
  chat: (count: Count) => t('COMMON.COUNTS.CHATS', '{{count | one: # chat | other: # chats}}', { count }),
  colleague: (count: Count) =>
    t('COMMON.COUNTS.COLLEAGUES', '{{count | one: # colleague | other: # colleagues}}', { count }),
  content: (count: Count) => t('COMMON.COUNTS.CONTENTS', '{{count | one: # content | other: # contents}}', { count }),
  'content item': (count: Count) =>
    t('COMMON.COUNTS.CONTENT_ITEMS', '{{count | one: # content item | other: # content items}}', { count }),
  display: (count: Count) => t('COMMON.COUNTS.DISPLAYS', '{{count | one: # display | other: # displays}}', { count }),
  'display group': (count: Count) =>
    t('COMMON.COUNTS.DISPLAY_GROUPS', '{{count | one: # display group | other: # display groups}}', { count }),
  entry: (count: Count) => t('COMMON.COUNTS.ENTRIES', '{{count | one: # entry | other: # entries}}', { count }),
  floor: (count: Count) => t('COMMON.COUNTS.FLOORS', '{{count | one: # floor | other: # floors}}', { count }),
  folder: (count: Count) => t('COMMON.COUNTS.FOLDERS', '{{count | one: # folder | other: # folders}}', { count }),
  follower: (count: Count) =>
    t('COMMON.COUNTS.FOLLOWERS', '{{count | one: # follower | other: # followers}}', { count }),
  location: (count: Count) =>
    t('COMMON.COUNTS.LOCATIONS', '{{count | one: # location | other: # locations}}', { count }),
  member: (count: Count) => t('COMMON.COUNTS.MEMBERS', '{{count | one: # member | other: # members}}', { count }),
  message: (count: Count) => t('COMMON.COUNTS.MESSAGES', '{{count | one: # message | other: # messages}}', { count }),
  'more item': (count: Count) =>
    t('COMMON.COUNTS.MORE_ITEMS', '{{count | one: # more item | other: # more items}}', { count }),
  place: (count: Count) => t('COMMON.COUNTS.PLACES', '{{count | one: # place | other: # places}}', { count }),
  'playback loop': (count: Count) =>
    t('COMMON.COUNTS.PLAYBACK_LOOPS', '{{count | one: # playback loop | other: # playback loops}}', { count }),
  post: (count: Count) => t('COMMON.COUNTS.POSTS', '{{count | one: # post | other: # posts}}', { count }),
  request: (count: Count) => t('COMMON.COUNTS.REQUESTS', '{{count | one: # request | other: # requests}}', { count }),
  row: (count: Count) => t('COMMON.COUNTS.ROWS', '{{count | one: # row | other: # rows}}', { count }),
  second: (count: Count) => t('COMMON.COUNTS.SECONDS', '{{count | one: # second | other: # seconds}}', { count }),
  text: (count: Count) => t('COMMON.COUNTS.TEXTS', '{{count | one: # text | other: # texts}}', { count }),
  time: (count: Count) => t('COMMON.COUNTS.TIMES', '{{count | one: # time | other: # times}}', { count }),
  user: (count: Count) => t('COMMON.COUNTS.USERS', '{{count | one: # user | other: # users}}', { count }),
  'user group': (count: Count) =>
    t('COMMON.COUNTS.USER_GROUPS', '{{count | one: # user group | other: # user groups}}', { count }),
}
