import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import type { UserTagsOptions } from '~/data/targets/user-tags'
import { modalService } from '~/platform/dialogs'
import { CustomRules, type CustomRulesProps } from './custom-rules'
import { ReachedUsers } from './reached-targets'

interface Props extends CustomRulesProps {
  options?: CustomRulesProps['options'] & {
    /** Only people there and below. Without rules it's all of them. */
    networkId?: string | null
    /** Whom rules may name. Without it, those at the current location, and audiences. */
    suggestions?: UserTagsOptions
    /** How many people are reached now; undefined while nobody knows. */
    onCount?: (count: number | undefined) => void
  }
}

/** Rules that choose people: <UserCustomRules model={rules} onChange={setRules} /> */
export const UserCustomRules = ({ options = {}, ...props }: Props) => (
  <CustomRules
    {...props}
    options={options}
    reachesWithoutRules={Boolean(options.networkId)}
    converter={userCustomRuleHelper}
    askForRule={(rule) =>
      modalService.ask({ component: 'userCreateCustomRule', resolve: { rule, suggestions: options.suggestions } })
    }
  >
    <ReachedUsers model={props.model} networkId={options.networkId} onCount={options.onCount} />
  </CustomRules>
)
