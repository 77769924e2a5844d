import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { TemplatePreview } from '~/parts/playlists/template-preview'
import type { DialogProps } from '~/platform/dialogs'

export default function TemplatePreviewModal({ resolve: { template } }: DialogProps<'templatePreviewModal'>) {
  return (
    <>
      <ModalHeader>{template.name}</ModalHeader>
      <ModalBody>
        <TemplatePreview template={template} />
      </ModalBody>
    </>
  )
}
