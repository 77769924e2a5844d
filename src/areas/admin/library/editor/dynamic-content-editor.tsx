import type { Content, ContentFields } from '~/data/library/content'
import { DurationField } from '~/kit/fields/duration-field'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { t } from '~/platform/texts/texts'
import { readTimeSpan } from '~/platform/time/time-span'
import { writeInterval } from './refresh-interval'
import { StoredPreview } from './stored-preview'
import { isNew, useTypeFields } from './type-fields'
import { WebAddressField } from './web-address-field'
import { nameAfterAddress } from './web-addresses'
import { isWebAddress } from '~/platform/texts/addresses'

/** No server ever sends a password. This stands for the one that is stored. */
const passwordMask = '*******'

/** A content that is fetched from its address again and again. */
export default function ClmDynamicContentEditor(editor: TypeEditorProps) {
  const { content } = editor
  const stored = isNew(content) ? newContent() : readFields(content)
  const [fields, type] = useTypeFields({ ...editor, stored, judge })
  const { dynamicContentUrl: url = '', isAuthenticationRequired: isProtected = false, userName = '' } = fields
  const hasPassword = stored.isAuthenticationRequired === true
  return (
    <EditorColumns isAside={isNew(content)} preview={<StoredPreview content={content} />}>
      <WebAddressField value={url} onChange={(address) => type({ dynamicContentUrl: address })} />
      <Switch
        label={t('LIBRARY.LABELS.NEEDS_LOGIN', 'It needs a login')}
        checked={isProtected}
        onChange={(isOn) =>
          type({ isAuthenticationRequired: isOn, ...(!isOn && { userName: stored.userName, password: undefined }) })
        }
      />
      {isProtected && (
        <>
          <Input
            label={t('LIBRARY.LABELS.USER_NAME', 'User name')}
            labelRequired
            autoComplete="off"
            value={userName}
            onChange={({ target }) => type({ userName: target.value })}
          />
          <Input
            type="password"
            label={t('LIBRARY.LABELS.PASSWORD', 'Password')}
            labelRequired
            autoComplete="new-password"
            placeholder={hasPassword ? passwordMask : undefined}
            hint={hasPassword && t('LIBRARY.LABELS.PASSWORD_KEPT', 'Leave it empty to keep the one that is stored.')}
            value={fields.password ?? ''}
            onChange={({ target }) => type({ password: target.value || undefined })}
          />
        </>
      )}
      <DurationField
        label={t('LIBRARY.LABELS.REFRESHED_EVERY', 'Fetched again every')}
        value={readTimeSpan(fields.updateFrequencyDuration)}
        onChange={(seconds) => type({ updateFrequencyDuration: writeInterval(seconds) })}
      />
    </EditorColumns>
  )

  function judge({ dynamicContentUrl, ...login }: ContentFields) {
    const hasLogin = Boolean(login.userName && (login.password || hasPassword))
    return {
      isValid: isWebAddress(dynamicContentUrl) && (!login.isAuthenticationRequired || hasLogin),
      defaultName: nameAfterAddress(dynamicContentUrl),
    }
  }
}

const newContent = (): ContentFields => ({
  dynamicContentUrl: '',
  isAuthenticationRequired: false,
  updateFrequencyDuration: writeInterval(null),
})

const readFields = (content: Content): ContentFields => ({
  dynamicContentUrl: content.dynamicContentUrl,
  isAuthenticationRequired: content.isAuthenticationRequired,
  userName: content.username,
  updateFrequencyDuration: content.updateFrequencyDuration,
})
