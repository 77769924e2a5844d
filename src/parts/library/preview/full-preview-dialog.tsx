import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { ShownContent } from './shown-content'

/** One content over the whole screen. */
export default function ClmFullPreviewModal({ resolve: { content } }: DialogProps<'clmFullPreviewModal'>) {
  return (
    <>
      <ModalHeader>
        <bdi>{content.name || t('LIBRARY.LABELS.PREVIEW', 'Preview')}</bdi>
      </ModalHeader>
      <ModalBody>
        <ShownContent content={{ ...content, aspect: 'fill' }} />
      </ModalBody>
    </>
  )
}
