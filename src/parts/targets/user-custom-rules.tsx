import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import { modalService } from '~/platform/dialogs'
import { CustomRules, type CustomRulesProps } from './custom-rules'
import { ReachedUsers } from './reached-targets'

/** Rules that choose people: <UserCustomRules model={rules} onChange={setRules} /> */
export const UserCustomRules = (props: CustomRulesProps) => (
  <CustomRules
    {...props}
    converter={userCustomRuleHelper}
    askForRule={(rule) => modalService.ask({ component: 'userCreateCustomRule', resolve: { rule } })}
  >
    <ReachedUsers model={props.model} />
  </CustomRules>
)
