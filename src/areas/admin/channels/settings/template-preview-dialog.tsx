import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { TemplatePreview } from '~/parts/playlists/template-preview'
import { getTemplateLabel } from '~/parts/playlists/template-selector'
import type { DialogProps } from '~/platform/dialogs'

export default function TemplatePreviewModal({ resolve: { template } }: DialogProps<'templatePreviewModal'>) {
  return (
    <>
      <ModalHeader>{getTemplateLabel(template)}</ModalHeader>
      <ModalBody>
        <TemplatePreview template={template} />
      </ModalBody>
    </>
  )
}
