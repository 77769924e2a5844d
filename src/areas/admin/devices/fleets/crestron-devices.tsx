import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { deviceRegistrationService } from '~/data/devices/registration/device-registration-service'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { FieldPair } from '~/kit/layout/page-parts'
import { change } from '~/platform/records'
import { readRefusal } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import type { FleetForm } from './fleet-form'

/** The displays that an outside account manages. Its key finds them, and isn't kept. */
export const CrestronDevices = observer(function CrestronDevices({ state }: Pick<FleetForm, 'state'>) {
  const { crestronxioConfig: config } = state
  const { accountId, subscriptionKey, found, devices } = config
  const [isLooking, setIsLooking] = useState(false)
  const [problem, setProblem] = useState<string>()
  const edit = (changes: Partial<typeof config>) =>
    change(state, { crestronxioConfig: { ...state.crestronxioConfig, ...changes } })

  const find = async () => {
    setIsLooking(true)
    setProblem(undefined)
    try {
      const { items } = await deviceRegistrationService.getCrestronDevices({
        accountId: accountId.trim(),
        subscriptionKey: subscriptionKey.trim(),
      })
      edit({ found: items, devices: items })
      if (items.length === 0) setProblem(t('DEVICES.CRESTRON.NONE', 'This account has no displays that wait.'))
    } catch (failure) {
      setProblem(readRefusal(failure) ?? t('DEVICES.CRESTRON.FAILED', 'The displays couldn’t be found. Try again.'))
    }
    setIsLooking(false)
  }
  return (
    <>
      <FieldPair>
        <Input
          label={t('DEVICES.CRESTRON.ACCOUNT', 'XiO account ID')}
          labelRequired
          value={accountId}
          autoComplete="off"
          onChange={(event) => edit({ accountId: event.target.value })}
        />
        <Input
          type="password"
          label={t('DEVICES.CRESTRON.KEY', 'Subscription key')}
          labelRequired
          placeholder=""
          value={subscriptionKey}
          autoComplete="off"
          error={problem}
          onChange={(event) => edit({ subscriptionKey: event.target.value })}
        />
      </FieldPair>
      <div>
        <Button
          category="blind"
          loading={isLooking}
          disabled={!accountId.trim() || !subscriptionKey.trim()}
          onClick={() => void find()}
        >
          {t('DEVICES.CRESTRON.FIND', 'Find displays')}
        </Button>
      </div>
      {found.length > 0 && (
        <CheckboxGroup
          label={t('DEVICES.CRESTRON.DISPLAYS', 'Displays to register')}
          options={found.map(({ serial, name }) => ({ value: serial, label: name || serial }))}
          value={devices.map(({ serial }) => serial)}
          onChange={(chosen) => edit({ devices: found.filter(({ serial }) => chosen.includes(serial)) })}
        />
      )}
    </>
  )
})
