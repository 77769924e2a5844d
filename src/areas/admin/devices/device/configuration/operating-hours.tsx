import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { deviceService } from '~/data/devices/device-service'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { HoursField } from '~/parts/playlists/hours-field'
import { change } from '~/platform/records'
import { tellOutcome } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { chooseDisplays } from '../choose-displays'
import { type SectionProps, writeOperatingHours } from './configuration-model'

/** When a display is on, by its own clock. */
export const OperatingHours = observer(function OperatingHours({
  device: { readOnly },
  draft: { model },
}: SectionProps) {
  const [isLoading, setIsLoading] = useState(false)
  const copyOperatingHours = async () => {
    const targets = await chooseDisplays(
      t('DEVICES.HOURS.COPY_TITLE', 'Copy ‘Operating Hours’ to the following displays'),
    )
    if (targets.length === 0) return
    setIsLoading(true)
    await tellOutcome(
      deviceService.updateDeviceConfigBatch({
        targets: targets.map((id) => ({ id, type: 'Device' })),
        operatingHoursConfiguration: writeOperatingHours(model),
      }),
    )
    setIsLoading(false)
  }
  return (
    <PageSection title={t('DEVICES.HOURS.TITLE', 'Operating hours')}>
      <HoursField
        emptyText={t('DEVICES.HOURS.ALWAYS', 'It is always on.')}
        dialog={{
          title: t('DEVICES.HOURS.TITLE', 'Operating hours'),
          placeholder: t('DEVICES.HOURS.PROMPT', 'Add the hours in which it is on.'),
        }}
        hours={model.operatingHours}
        isReadOnly={readOnly}
        onChange={(operatingHours) => change(model, { operatingHours })}
      >
        {!readOnly && (
          <Button category="blind" size="small" loading={isLoading} onClick={() => void copyOperatingHours()}>
            {t('DEVICES.HOURS.COPY', 'Copy to other displays')}
          </Button>
        )}
      </HoursField>
    </PageSection>
  )
})
