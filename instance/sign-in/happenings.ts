import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { day } from '../core/clocks'
import { derive } from '../core/derive'

/** Sessions that are over: somebody has signed out, or their login has run out after a day. */
export const happenings: ReadHappenings = derive(['logins'], ({ logins }) =>
  logins.ever().flatMap(({ id, personId, accountId, createdAt, updatedAt, hasEnded, guest }) => {
    const lastsUntil = new Date(Date.parse(createdAt) + day)
    const isOver = hasEnded || lastsUntil <= new Date()
    if (!isOver || guest) return []
    const timestamp = hasEnded ? updatedAt : lastsUntil.toISOString()
    return happening({
      id: `${id} ended`,
      name: AnalyticsEnum.UserEvent.SessionEnd,
      timestamp,
      personId,
      accountId,
      fields: {},
    })
  }),
)
