import { deviceCustomRuleHelper } from '~/data/targets/device-custom-rule-helper'
import { modalService } from '~/platform/dialogs'
import { CustomRules, type CustomRulesProps } from './custom-rules'
import { ReachedDevices } from './reached-targets'

/** Rules that choose displays: <DeviceCustomRules model={rules} onChange={setRules} /> */
export const DeviceCustomRules = (props: CustomRulesProps) => (
  <CustomRules
    {...props}
    converter={deviceCustomRuleHelper}
    askForRule={(rule) => modalService.ask({ component: 'deviceCreateCustomRule', resolve: { rule } })}
  >
    <ReachedDevices model={props.model} />
  </CustomRules>
)
