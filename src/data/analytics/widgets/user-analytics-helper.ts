import { profileClient } from '~/data/users/profile-client'
import { userGroupClient } from '~/data/users/user-group-client'
import { userService } from '~/data/users/user-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { authenticationService } from '~/platform/session/authentication-service'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { readGroupCount } from '../analytics-helper'
import type { AnalyticsField } from '../analytics-query'
import { createLog, selectEvents } from '../event-queries'
import {
  type Ask,
  countEvents,
  countLists,
  createRanking,
  createSeries,
  createTrend,
  createWidget,
  writeFigure,
} from '../widget-builders'
import { asWritten } from './content-types'

type FullRange = DashboardDateRange['fullRange']

/** Who uses the client, and who is new. A login counts when it ends. */
export const userAnalyticsHelper = {
  getUserLoginsTrend: (fullRange: FullRange) =>
    createTrend({
      fullRange,
      ask: countEvents(selectLogins()),
      label: (count) => t('ANALYTICS.USERS.LOGINS', '{{count | one: Login | other: Logins}}', { count: count ?? 0 }),
    }),

  getUserRegistrationTrend: (fullRange: FullRange) =>
    createTrend({
      fullRange,
      ask: countRegistrations,
      label: (count) =>
        t('ANALYTICS.USERS.REGISTERED', '{{count | one: User Registered | other: Users Registered}}', {
          count: count ?? 0,
        }),
    }),

  getMostActiveUsersWidget: (fullRange: FullRange) =>
    createRanking({
      title: t('ANALYTICS.USERS.MOST_ACTIVE', 'Most Active Users by Login'),
      fullRange,
      ask: countEvents(selectLogins(UserId)),
      resource: 'user',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_USER', 'Unknown User'),
      most: 5,
      cta: noLogins(),
    }),

  /** Of those who came at all. Who is gone has nothing but an id. */
  getLeastActiveUsersWidget(fullRange: FullRange) {
    const query = selectLogins(UserId)
    return createRanking({
      title: t('ANALYTICS.USERS.LEAST_ACTIVE', 'Least Active Users by Login'),
      fullRange,
      ask: countEvents(query),
      resource: 'user',
      fallbackProperty: 'name',
      most: 5,
      isAscending: true,
      cta: noLogins(),
      log: createLog(t('ANALYTICS.USERS.LOGIN_LOG', 'User Login Logs'), query, fullRange),
    })
  },

  getUniqueUserLoginsWidget(groupRange: DateRangeBuckets) {
    const query = selectLogins(SourceId)
    return createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.USERS.UNIQUE_LOGINS', 'Unique User Logins'),
      groupRange,
      ask: countEvents(query),
      read: readGroupCount,
      cta: noLogins(),
      log: createLog(writeLoginsLog(), query, groupRange.dateRange),
    })
  },

  getTotalUserLoginsWidget(groupRange: DateRangeBuckets) {
    const query = selectLogins()
    return createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.USERS.ALL_LOGINS', 'User Logins'),
      groupRange,
      ask: countEvents(query),
      cta: noLogins(),
      log: createLog(writeLoginsLog(), query, groupRange.dateRange),
    })
  },

  /** Those who came in each piece of the period. */
  getTotalUsersRegisteredWidget: (groupRange: DateRangeBuckets) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.USERS.REGISTERED_BY_PERIOD', 'Total Users'),
      groupRange,
      ask: countRegistrations,
      inWords: (count) => t('ANALYTICS.USERS.JOINED', '{{count}} joined', { count }),
      cta: {
        icon: 'images/smcta/no-users.svg',
        text: t('ANALYTICS.USERS.NONE_REGISTERED', 'No users have registered during this period'),
      },
    }),

  getUserSummary: () =>
    createWidget('summary1', {}, async () => {
      const { users, groups, logins } = await countUsers(authenticationService.getActiveJWTs)
      return {
        main: { value: writeFigure(users), label: t('ANALYTICS.USERS.ALL', 'Total Users') },
        facts: [
          t('ANALYTICS.USERS.LOGGED_IN_NOW', '{{count}} Currently Logged In', { count: writeFigure(logins) }),
          t('ANALYTICS.USERS.GROUPS_COUNTED', '{{count | one: # User Group | other: # User Groups}}', {
            count: asWritten(groups),
          }),
        ],
      }
    }),

  getUserOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.USERS.TITLE', 'Users'),
        showMoreLink: { label: t('ANALYTICS.USERS.MORE', 'Go to User Analytics'), sref: 'analytics.analytics.users' },
      },
      async () => {
        const { users, groups, logins } = await countUsers(getLoginsOfAccount)
        return {
          mainFact: {
            value: writeFigure(users),
            label: t('ANALYTICS.USERS.TOTAL', '{{count | one: Total User | other: Total Users}}', {
              count: users ?? 0,
            }),
          },
          secondaryFacts: [
            {
              value: writeFigure(groups),
              label: t('ANALYTICS.USERS.GROUPS', '{{count | one: User Group | other: User Groups}}', {
                count: groups ?? 0,
              }),
            },
            { value: writeFigure(logins), label: t('ANALYTICS.USERS.LOGGED_IN', 'Logged In') },
          ],
        }
      },
    ),
}

const { SourceId, UserId } = AnalyticsEnum.FieldName

const selectLogins = (fieldName?: AnalyticsField) => selectEvents([AnalyticsEnum.UserEvent.SessionEnd], { fieldName })

const currentAccountId = () => String(sessionService.getUserSession().currentAccountId)

const countRegistrations: Ask = (dateRanges) =>
  profileClient.getUserRegistrationReport({ accountId: currentAccountId(), dateRanges })

const countUsers = (logins: typeof authenticationService.getActiveJWTs) =>
  countLists({ users: userService.getUsers, groups: userGroupClient.getUserGroups, logins })

const getLoginsOfAccount = (criteria?: Criteria) =>
  authenticationService.getActiveJWTs(criteriaHelper.withFilters(criteria, { accountid: currentAccountId() }))

const writeLoginsLog = () => t('ANALYTICS.USERS.LOGINS_LOG', 'User Logins Logs')

const noLogins = () => ({
  icon: 'images/smcta/no-users.svg',
  text: t('ANALYTICS.USERS.NO_LOGINS', 'No users have logged in during this period'),
})
