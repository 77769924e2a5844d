import { observer } from 'mobx-react-lite'
import type { FormEvent } from 'react'
import { Select } from '~/kit/fields/select'
import { PageColumns, PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { MorePlacementFields, PlacementFields } from '../registration/placement-fields'
import { DvcRegisterBrightsignConfig } from './brightsign-config'
import { CiscoMacro } from './cisco-macro'
import { CrestronDevices } from './crestron-devices'
import { type FleetForm, hasRows, isUnattended } from './fleet-form'
import { Preregister } from './preregister'
import { getRegistrationItems } from './registration-items'
import { SerialNumbers } from './serial-numbers'
import { TeamsRooms } from './teams-rooms-fields'

const { PolicyType, DeploymentMethod } = RAZEnums

interface Props {
  /** For the button that sends it. */
  id: string
  form: FleetForm
}

/** What is registered, by what, and where it will be. */
export const DvcRegisterDeviceAdvanced = observer(function DvcRegisterDeviceAdvanced({ id, form }: Props) {
  const { state, placement } = form
  const { item } = state
  const submit = (event: FormEvent) => {
    event.preventDefault()
    if (form.canRegister()) void form.register()
  }
  const isPlacedHere = item !== null && item !== DeploymentMethod.MicrosoftTeamsRoom && !hasRows(state)
  return (
    <form id={id} onSubmit={submit} autoComplete="off">
      <PageColumns
        side={
          isPlacedHere && (
            <PageSection title={t('DEVICES.REGISTRATION.PLACE', 'Where it will be')}>
              <div className={widerStack}>
                <PlacementFields placement={placement} isUnattended={isUnattended(item)} />
                <MorePlacementFields placement={placement} />
              </div>
            </PageSection>
          )
        }
      >
        <PageSection>
          <div className={widerStack}>
            <Select
              label={t('DEVICES.ITEMS.LABEL', 'What do you register, or how?')}
              labelRequired
              options={getRegistrationItems()}
              value={item}
              onChange={form.chooseItem}
            />
            <ItemFields form={form} />
          </div>
        </PageSection>
      </PageColumns>
    </form>
  )
})

const ItemFields = observer(function ItemFields({ form: { placement, state } }: Pick<Props, 'form'>) {
  switch (state.item) {
    case DeploymentMethod.SerialNumber:
      return <SerialNumbers state={state} />
    case DeploymentMethod.MicrosoftTeamsRoom:
      return <TeamsRooms placement={placement} />
    case DeploymentMethod.Preregister:
      return <Preregister state={state} />
    case PolicyType.CrestronXiO:
      return <CrestronDevices state={state} />
    case PolicyType.BrightSignAutoRun:
      return (
        <DvcRegisterBrightsignConfig
          model={state.brightsignConfig}
          onChange={(brightsignConfig) => change(state, { brightsignConfig })}
        />
      )
    case PolicyType.CiscoCRE:
      return (
        <CiscoMacro config={state.ciscocreConfig} onChange={(ciscocreConfig) => change(state, { ciscocreConfig })} />
      )
    default:
      return null
  }
})
