import { userGroupClient } from '~/data/users/user-group-client'
import { userService } from '~/data/users/user-service'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { authenticationService } from '~/platform/session/authentication-service'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { countLists, createWidget, writeFigure } from '../widget-builders'

export const userAnalyticsHelper = {
  getUserOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.USERS.TITLE', 'Users'),
        showMoreLink: { label: t('ANALYTICS.USERS.MORE', 'Go to User Analytics'), sref: 'analytics.analytics.users' },
      },
      async () => {
        const { users, groups, logins } = await countLists({
          users: userService.getUsers,
          groups: userGroupClient.getUserGroups,
          logins: getLoginsOfAccount,
        })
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

const getLoginsOfAccount = (criteria: Criteria) => {
  const accountid = sessionService.getUserSession().currentAccountId
  return authenticationService.getActiveJWTs(criteriaHelper.withFilters(criteria, { accountid }))
}
