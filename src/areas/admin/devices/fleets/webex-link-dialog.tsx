import { Copy } from 'lucide-react'
import { deviceRegistrationService } from '~/data/devices/registration/device-registration-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Input } from '~/kit/fields/input'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import { copyLink } from '~/platform/browser/copy-link'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** The address that somebody enters where their room phones are looked after. */
export default function WebexLinkDialog({ resolve: { model }, close }: DialogProps<'webexRegistrationUrlModal'>) {
  const { channelId, networkId, advancedOptions } = model
  const { result, hasFailed, reload } = useLoaded(async () => {
    if (model.url) return model.url
    const { url } = await deviceRegistrationService.createRegistrationLink({
      channelId,
      networkId,
      deviceDescription: advancedOptions.description?.trim() || null,
      deviceGroupId: advancedOptions.groups[0]?.id ?? null,
      deviceTags: advancedOptions.tags,
    })
    return url
  })
  return (
    <>
      <ModalHeader
        subtitle={t('DEVICES.WEBEX.LEAD', 'Enter this address for your devices. They then register themselves.')}
      >
        {t('DEVICES.WEBEX.TITLE', 'Registration address')}
      </ModalHeader>
      <ModalBody>
        {result ? (
          <Input aria-label={t('DEVICES.WEBEX.TITLE', 'Registration address')} value={result} readOnly />
        ) : hasFailed ? (
          <LoadFailure text={t('DEVICES.WEBEX.FAILED', 'The address couldn’t be made.')} onTryAgain={reload} />
        ) : (
          <Skeleton height={48} />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => close()}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
        <Button icon={Copy} disabled={!result} onClick={() => result && void copyLink(result)}>
          {t('COMMON.ACTIONS.COPY_LINK', 'Copy link')}
        </Button>
      </ModalFooter>
    </>
  )
}
