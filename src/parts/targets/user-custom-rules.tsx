import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import { userService } from '~/data/users/user-service'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mapListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { tableHelper } from '../records/table-options'
import { CustomRules, type CustomRulesProps } from './custom-rules'
import { userRow } from './target-rows'

/** Rules that choose people: <UserCustomRules model={rules} onChange={setRules} /> */
export const UserCustomRules = (props: CustomRulesProps) => (
  <CustomRules
    {...props}
    converter={userCustomRuleHelper}
    askForRule={(rule) => modalService.ask({ component: 'userCreateCustomRule', resolve: { rule } })}
    toSentRules={userCustomRuleHelper.convertToUserRules}
    findReached={(search) =>
      userService
        .getUsersByRule(search)
        .map((page) => mapListPage(page, (user) => userRow(RAZEnums.ResourceType.User, user, user)))
    }
    tableOptions={tableHelper.getUserTableOptions(['thumbnail', 'name', 'desc'])}
    searchPlaceholder={t('USERS.LABELS.SEARCH', 'Search users')}
    typeLabel="user"
  />
)
