import { deviceService } from '~/data/devices/device-service'
import { deviceCustomRuleHelper } from '~/data/targets/device-custom-rule-helper'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { mapListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { tableHelper } from '../records/table-options'
import { CustomRules, type CustomRulesProps } from './custom-rules'
import { deviceRow } from './target-rows'

/** Rules that choose displays: <DeviceCustomRules model={rules} onChange={setRules} /> */
export const DeviceCustomRules = (props: CustomRulesProps) => (
  <CustomRules
    {...props}
    converter={deviceCustomRuleHelper}
    askForRule={(rule) => modalService.ask({ component: 'deviceCreateCustomRule', resolve: { rule } })}
    toSentRules={deviceCustomRuleHelper.convertToDeviceRules}
    findReached={(search) =>
      deviceService
        .getDevicesByRule(search)
        .map((page) => mapListPage(page, (device) => deviceRow(RAZEnums.ResourceType.Device, device)))
    }
    tableOptions={tableHelper.getDeviceTableOptions(['thumbnail', 'name', 'desc'])}
    searchPlaceholder={t('DEVICES.LABELS.SEARCH', 'Search displays')}
    typeLabel="display"
  />
)
