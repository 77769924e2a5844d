import { useState } from 'react'
import { translateDeviceType } from '~/data/devices/labels'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { softOnGrey } from '~/kit/styles/text.css'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './widget-register-device.css'
import { SheetCard } from '~/kit/layout/sheet-card'

const codeLength = 6

/** Takes the code that a new display shows, and goes on to its registration. */
export function WidgetRegisterDevice() {
  const [code, setCode] = useState('')
  const page = registration()

  function changeCode(typed: string): void {
    setCode(typed)
    if (typed.length === codeLength) void routerService.goTo({ ...page, params: { ...page.params, code: typed } })
  }

  return (
    <SheetCard title={t('DASHBOARD.REGISTRATION.TITLE', 'Display Registration')}>
      <div className={styles.registration}>
        <div>
          <p className={softOnGrey}>
            {t('DASHBOARD.REGISTRATION.LEAD', 'A new display shows a code. It works with {{platforms}}.', {
              platforms: arrayToLabel(platforms()),
            })}
          </p>
          <Button category="link" size="small" href={routerService.getHrefOf(page) ?? undefined}>
            {t('DASHBOARD.REGISTRATION.PAGE', 'Go to Display Registration')}
          </Button>
        </div>
        <Input
          label={t('DASHBOARD.REGISTRATION.CODE', 'Code on the display')}
          placeholder="A1B2C3"
          value={code}
          maxLength={codeLength}
          autoComplete="off"
          autoCapitalize="characters"
          spellCheck={false}
          onChange={(event) => changeCode(event.target.value.trim())}
        />
      </div>
    </SheetCard>
  )
}

/** The devices page has a dialog for it, where the server knows that one. */
const registration = () =>
  featureService.isFeatureSupported(PlatformEnums.Features.DevicesRegistrationModal)
    ? ({ state: 'devices', params: { openRegisterModal: true } } as const)
    : ({ state: 'devices.register' } as const)

function platforms(): string[] {
  const { Android, MacOS, UWP, ChromeOS, LGWebOS } = RAZEnums.DeviceType
  return [
    ...[Android, MacOS, UWP, ChromeOS, LGWebOS].map(translateDeviceType),
    t('DASHBOARD.REGISTRATION.OTHERS', 'others'),
  ]
}
