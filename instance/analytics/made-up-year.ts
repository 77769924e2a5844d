import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { day, hour, minute } from '../core/clocks'
import { setting, type Data } from '../core/data'
import { derive } from '../core/derive'
import { idOf, numberOf } from '../core/ids'
import { hasRight } from '../core/rights'
import type { Stored } from '../core/table'
import { attachedFiles } from '../library/content'
import { describeContent } from '../library/happenings'
import { person } from '../people/person'
import { type Deal, dealer, pickFavourite } from './deal'
import { happening, type Happening } from './happening'

declare module '../core/data' {
  interface Settings {
    /** For how long people have used the organisation, though nobody wrote it down. */
    pastUse: { days: number }
  }
}

export const pastUse = setting('pastUse', { days: 0 })

const { ChannelEvent, ConnectEvent, UserEvent } = AnalyticsEnum

/**
 * Who signed in, looked at what, and changed which channels: nothing of that leaves a record, so it is made up when
 * somebody first asks. It is the same each time, by people and for things that were there that day.
 */
export const madeUpYear = derive([], (data): Happening[] => {
  const { days } = pastUse(data)
  if (days === 0) return []
  const all = findAll(data)
  return Array.from({ length: days + 1 }, (_, before) => makeUpDay(before, all, data)).flat()
})

type Tell = (name: string, time: number, fields?: Record<string, unknown>) => void

function makeUpDay(before: number, all: ReturnType<typeof findAll>, data: Data): Happening[] {
  const midnight = new Date()
  midnight.setHours(0, 0, 0, 0)
  midnight.setDate(midnight.getDate() - before)
  const date = Math.round(midnight.getTime() / day)
  const isWeekend = [0, 6].includes(midnight.getDay())
  const things = findThings(midnight, all)

  return data.people
    .all()
    .concat(somebodyWhoLeft)
    .filter((one) => wasThere(one, midnight) && one.status === 'active' && !one.accountId)
    .flatMap((one) => {
      const deal = dealer(date * 10_000 + numberOf(one.id, 10_000))
      // Some look in each day, others seldom.
      if (deal(10) >= (isWeekend ? 1 : 3 + numberOf(one.id, 7))) return []
      const happenings: Happening[] = []
      const begin = midnight.getTime() + 7 * hour + deal(150) * minute
      const tell: Tell = (name, time, fields = {}) => {
        if (time >= Date.now()) return
        const [id, timestamp] = [`${date}-${one.id}-${happenings.length}`, new Date(time).toISOString()]
        happenings.push(happening({ id, name, timestamp, origin: 'connect', personId: one.id, fields }))
      }
      tell(UserEvent.Login, begin)
      tell(UserEvent.SessionEnd, begin + (6 + deal(4)) * hour)
      lookAround(things, begin, deal, tell)
      if (hasRight(one, 'channels.channel.any.rw') || one.rights.includes('network.*.channels.#'))
        lookAfterChannels(things, begin, deal, tell)
      return happenings
    })
}

type Things = ReturnType<typeof findThings>

/** What there is to look at. The first of each are liked best. */
function findAll(data: Data) {
  const own = <Item extends Stored>(items: Item[]) =>
    items
      .filter(({ accountId }) => !accountId)
      .toSorted((one, two) => numberOf(one.id, 10_000) - numberOf(two.id, 10_000))
  const contents = own(data.contents.all().filter(({ libraryId }) => libraryId !== attachedFiles))
  return {
    channels: own(data.channels.all().filter(({ type }) => type !== RAZEnums.ChannelType.Sign)),
    apps: own(data.appLinks.all()),
    contents: contents.map((content) => ({ createdAt: content.createdAt, fields: describeContent(content, data) })),
  }
}

/** What there was that day: some of it is gone by now. */
function findThings(midnight: Date, { channels, apps, contents }: ReturnType<typeof findAll>) {
  const there = <Item extends Pick<Stored, 'createdAt'>>(items: Item[]) =>
    items.filter((item) => wasThere(item, midnight))
  const isOver = Date.now() - midnight.getTime() < 12 * day
  /** Among those that are liked well, but not best. */
  const withGone = <Item>(items: Item[], gone: Item) => (isOver ? items : items.toSpliced(3, 0, gone))
  return {
    channels: withGone(idsOf(there(channels)), idOf('a channel that is gone')),
    apps: withGone(idsOf(there(apps)), idOf('an app that is gone')),
    contents: withGone(
      there(contents).map(({ fields }) => fields),
      { contentId: idOf('a content that is gone'), contentType: 'image', template: undefined, templateType: undefined },
    ),
    chats: withGone([], idOf('a chat that is gone')),
  }
}

const idsOf = (items: Pick<Stored, 'id'>[]) => items.map(({ id }) => id)

function lookAround({ channels, contents, apps }: Things, begin: number, deal: Deal, tell: Tell): void {
  const some = (most: number) => Array.from({ length: deal(most + 1) }, () => begin + deal(8 * 60) * minute)
  for (const time of some(3)) tell(ConnectEvent.ViewChannel, time, { channelId: pickFavourite(channels, deal) })
  for (const time of some(2)) tell(ConnectEvent.ViewContent, time, pickFavourite(contents, deal))
  for (const time of some(1)) tell(ConnectEvent.AppLinkOpen, time, { appLinkId: pickFavourite(apps, deal) })
}

function lookAfterChannels({ channels, contents, chats }: Things, begin: number, deal: Deal, tell: Tell): void {
  const { ContentAdd, ContentApproval, ContentRemove, ContentUpdate } = ChannelEvent
  const happens = [ContentAdd, ContentAdd, ContentAdd, ContentUpdate, ContentUpdate, ContentRemove, ContentApproval]
  for (const name of happens) {
    if (deal(2) === 0) continue
    const isApproval = name === ContentApproval
    tell(name, begin + deal(8 * 60) * minute, {
      channelId: pickFavourite(channels, deal),
      ...pickFavourite(contents, deal),
      ...(isApproval && { approvalStatus: deal(5) > 0 ? 'Approved' : 'Declined', responseTime: 60 * (5 + deal(600)) }),
    })
  }
  for (const targetId of chats.filter(() => deal(8) === 0))
    tell(ConnectEvent.ContentPost, begin, { targetId, contentType: 'card' })
}

/** Has left since, and nobody knows the name any more. */
const somebodyWhoLeft = person({ firstName: 'Somebody', lastName: 'who left', createdAt: '2020-01-01T00:00:00.000Z' })

const wasThere = ({ createdAt }: Pick<Stored, 'createdAt'>, midnight: Date) => createdAt <= midnight.toISOString()
