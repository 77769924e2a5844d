import { observer } from 'mobx-react-lite'
import { useEffect, useId, useState } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { SaveBar } from '~/kit/layout/save-bar'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { findDisplaysPage } from '../displays-page'
import { nameOfRegisterAll } from '../registration/register-all'
import { RegistrationTabs } from '../registration/registration-tabs'
import { DvcRegisterDeviceAdvanced } from './advanced-form'
import { createFleetForm, type FleetForm, hasRows } from './fleet-form'

const { PolicyType, DeploymentMethod } = RAZEnums

/** Ways to register displays that need no code. The `mode` may say which. */
export const AdvancedPage = observer(function AdvancedPage({ mode }: { mode: string }) {
  const formId = useId()
  const [form] = useState(() => createFleetForm(mode))
  useEffect(() => guardChanges(form.hasChanges), [form])
  const { item, isRegistering } = form.state
  // Its own buttons say what becomes of the one ID that all rooms share.
  const isSent = item !== null && item !== DeploymentMethod.MicrosoftTeamsRoom
  return (
    <AdminPage
      title={t('DEVICES.REGISTRATION.TITLE', 'Add display')}
      backHref={routerService.getHrefOf(findDisplaysPage()) ?? undefined}
      saveBar={
        isSent && (
          <SaveBar
            saveLabel={nameOfAction(form)}
            isSaving={isRegistering}
            isDisabled={!form.canRegister()}
            onCancel={() => void routerService.goTo(findDisplaysPage())}
            onSave={() => void form.register()}
          />
        )
      }
    >
      <RegistrationTabs isAdvanced />
      <DvcRegisterDeviceAdvanced id={formId} form={form} />
    </AdminPage>
  )
})

/** What the large button leads to. */
function nameOfAction({ state }: FleetForm): string {
  const { item, importSerialNumbers, serialTags, crestronxioConfig, deviceCount } = state
  switch (item) {
    case DeploymentMethod.SerialNumber:
      return nameOfRegisterAll(hasRows(state) ? importSerialNumbers.length : serialTags.length)
    case PolicyType.CrestronXiO:
      return nameOfRegisterAll(crestronxioConfig.devices.length)
    case DeploymentMethod.Preregister:
      return nameOfRegisterAll(deviceCount ?? 1)
    case PolicyType.CiscoWebexShare:
      return t('DEVICES.WEBEX.CREATE', 'Create address')
    case PolicyType.CiscoCRE:
      return t('DEVICES.FILES.CREATE_MACRO', 'Create macro')
    case PolicyType.BrightSignAutoRun:
      return t('DEVICES.FILES.CREATE_PACKAGE', 'Create package')
    default:
      return t('DEVICES.FILES.CREATE_POLICY', 'Create policy file')
  }
}
