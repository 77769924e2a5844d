import { ExternalLink } from 'lucide-react'
import { translateContentType } from '~/data/library/labels'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { openTab } from '~/platform/browser/windows'
import { completeAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { StoredPreview } from './stored-preview'
import { isNew, useTypeFields } from './type-fields'
import { WebAddressField } from './web-address-field'
import { nameAfterAddress } from './web-addresses'
import { isWebAddress } from '~/platform/texts/addresses'

/** Only its own site can show it. */
const WayThere = ({ url }: { url: string }) => (
  <EmptyState text={t('LIBRARY.LABELS.LIES_ELSEWHERE', 'It lies elsewhere, and opens there.')}>
    <Button category="blind" icon={ExternalLink} onClick={() => openTab(completeAddress(url))}>
      {t('COMMON.ACTIONS.OPEN_NEW_TAB', 'Open in a new tab')}
    </Button>
  </EmptyState>
)

/** A page or something else that lies elsewhere. What the library keeps itself is only shown. */
export default function AddressForm(editor: TypeEditorProps) {
  const { content } = editor
  const field = translateContentType(content.type).stringValue === 'web' ? 'url' : 'externalContentUrl'
  const address = isNew(content) ? '' : (content[field] ?? '')
  const [fields, type] = useTypeFields<{ url?: string; externalContentUrl?: string }>({
    ...editor,
    stored: { [field]: address },
    judge: ({ [field]: typed }) => ({ isValid: isWebAddress(typed), defaultName: nameAfterAddress(typed) }),
  })
  if (!isNew(content) && content.mode === 'Static') return <StoredPreview content={content} />

  const typed = fields[field] ?? ''
  return (
    <EditorColumns
      isAside={isNew(content)}
      preview={field === 'url' ? <StoredPreview content={content} /> : isWebAddress(typed) && <WayThere url={typed} />}
    >
      <WebAddressField value={typed} onChange={(url) => type({ [field]: url })} />
    </EditorColumns>
  )
}
