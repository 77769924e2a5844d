import type { CustomPraise } from '~/data/feeds/feed-configuration'
import { idOf } from '../core/ids'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    customPraises: StoredPraise
  }
}

/** What the people of one account praise each other for. An account without any has the usual types. */
export interface StoredPraise extends Stored, Pick<CustomPraise, 'name' | 'title'> {}

export const customPraise = (details: Pick<StoredPraise, 'name'> & Partial<StoredPraise>): StoredPraise => ({
  id: idOf(`praise ${details.name}`),
  ...madeDaysAgo(20),
  ...details,
})

export const showCustomPraises = (call: Call): { customPraises?: CustomPraise[] } => {
  const own = call.data.customPraises.all().filter(({ accountId }) => accountId === call.me.accountId)
  if (own.length === 0) return {}
  return {
    customPraises: own.map((praise) => {
      const { name, title } = praise
      return { name, title, iconUrl: pictureOf(praise, call)?.url }
    }),
  }
}
