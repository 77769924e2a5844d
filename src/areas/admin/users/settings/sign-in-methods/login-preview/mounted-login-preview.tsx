/*
 * Builds the preview from bare value types by finding a sign-in method for each and joining their
 * default prompts. Other types give another key, so the field starts anew, without the old text.
 */
import type { Screens } from '~/parts/screens/screen-registry'
import { LoginConfigurationEnums } from '~/platform/enums/login-configuration-enums'
import { t } from '~/platform/texts/texts'
import { getDefaultPrompt, toValueType } from '../sign-in-choice'
import { LoginPreview } from './login-preview'

/** For pages that know only what people may type. */
export default function MountedLoginPreview({ allowedTypes }: Screens['loginPreviewWidget']) {
  const methods = Object.values(LoginConfigurationEnums.Methods)
  // A type for which no method is found adds no prompt, as flatMap drops the empty array.
  const prompts = allowedTypes.flatMap((type) => methods.find((method) => toValueType(method) === type) ?? [])
  return (
    <LoginPreview
      key={allowedTypes.join()}
      label={t('USERS.SIGN_IN.PREVIEW_LABEL', 'Sign in with')}
      placeholder={prompts.map(getDefaultPrompt).join(' / ')}
      allowedTypes={allowedTypes}
    />
  )
}
