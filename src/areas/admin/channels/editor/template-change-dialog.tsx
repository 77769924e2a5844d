import { deviceTemplateHelper } from '~/data/playlists/device-template-helper'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { text } from '~/kit/overlays/modal.css'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './editor-page.css'

/** A channel is to fill the screen again: what becomes of all that plays in its zones? */
export default function EditChannelDeviceTemplateConfirmationModal({
  resolve,
  close,
  dismiss,
}: DialogProps<'editChannelDeviceTemplateConfirmationModal'>) {
  const zone = nameDefaultZone(resolve.currentTemplate)
  const mergeContent = () => close('merge')
  const deleteContent = () => close('delete')
  return (
    <>
      <ModalHeader showCloseButton={false}>
        {t('CHANNELS.TEMPLATE_CHANGE.TITLE', 'Back to one zone for the whole screen?')}
      </ModalHeader>
      <ModalBody className={text}>
        <p>
          {t(
            'CHANNELS.TEMPLATE_CHANGE.QUESTION',
            'This channel plays something in each of its zones. Keep all of it in one playlist, or only what is in the default zone?',
          )}
        </p>
      </ModalBody>
      <ModalFooter>
        <div className={styles.answers}>
          <Button onClick={mergeContent}>{t('CHANNELS.TEMPLATE_CHANGE.MERGE', 'Keep everything')}</Button>
          <Button category="destructive" onClick={deleteContent}>
            {zone
              ? t('CHANNELS.TEMPLATE_CHANGE.KEEP_ZONE', 'Keep only “{{zone}}”', { zone })
              : t('CHANNELS.TEMPLATE_CHANGE.KEEP_DEFAULT', 'Keep only the default zone')}
          </Button>
          <Button category="blind" onClick={() => dismiss('cancel')}>
            {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
        </div>
      </ModalFooter>
    </>
  )
}

function nameDefaultZone(template: Parameters<typeof deviceTemplateHelper.getDefaultZone>[0]): string {
  const { name = '' } = deviceTemplateHelper.getDefaultZone(template) ?? {}
  return deviceTemplateHelper.getZoneName({ name }, RAZEnums.MultiZone.MaximumZoneNameLength)
}
