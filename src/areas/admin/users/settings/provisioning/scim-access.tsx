import { Copy, KeyRound } from 'lucide-react'
import type { ScimConfiguration } from '~/data/accounts/scim-service'
import { Button } from '~/kit/buttons/button'
import { Input, InputActionButton } from '~/kit/fields/input'
import { PageSection } from '~/kit/layout/page-parts'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { CoveredKey } from '~/parts/forms/covered-key'
import { copyText } from '~/platform/browser/copy-link'
import { t } from '~/platform/texts/texts'

interface Props extends Pick<ScimConfiguration, 'endpoint' | 'token'> {
  onNewToken(): void
}

/** What the identity provider needs to add people. Nobody who looks over a shoulder sees the token. */
export function ScimAccess({ endpoint, token, onNewToken }: Props) {
  return (
    <PageSection title={t('USERS.PROVISIONING.FOR_PROVIDER', 'What your identity provider needs')}>
      <Input label={t('USERS.PROVISIONING.ENDPOINT', 'SCIM address')} value={endpoint} readOnly dir="ltr">
        <InputActionButton
          icon={Copy}
          aria-label={t('USERS.PROVISIONING.COPY_ENDPOINT', 'Copy the address')}
          onClick={() => void copyText(endpoint)}
        />
      </Input>
      <CoveredKey
        label={t('USERS.PROVISIONING.TOKEN', 'Token')}
        value={token}
        showLabel={t('USERS.PROVISIONING.SHOW_TOKEN', 'Show the token')}
        copyLabel={t('USERS.PROVISIONING.COPY_TOKEN', 'Copy the token')}
      />
      <div className={wrappingRow}>
        <Button category="blind" size="small" icon={KeyRound} onClick={onNewToken}>
          {t('USERS.PROVISIONING.NEW_TOKEN', 'Generate a new token')}
        </Button>
      </div>
    </PageSection>
  )
}
