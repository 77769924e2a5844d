import { translateContentType } from '~/data/library/labels'
import { Input } from '~/kit/fields/input'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { completeAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { StoredPreview } from './stored-preview'
import { isNew, useTypeFields } from './type-fields'
import { explainAddress, isWebAddress, nameAfterAddress } from './web-addresses'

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
  const preview = <StoredPreview content={content} />
  if (!isNew(content) && content.mode === 'Static') return preview

  const typed = fields[field] ?? ''
  return (
    <EditorColumns preview={preview}>
      <Input
        type="url"
        label={t('LIBRARY.LABELS.ADDRESS', 'Address')}
        labelRequired
        placeholder="https://"
        value={typed}
        error={explainAddress(typed)}
        onChange={({ target }) => type({ [field]: target.value })}
        onBlur={() => isWebAddress(typed) && type({ [field]: completeAddress(typed) })}
      />
    </EditorColumns>
  )
}
