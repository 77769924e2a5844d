import { useEffect, useState } from 'react'
import { apiTokenService } from '~/data/api-tokens/api-token-service'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { CoveredKey } from '~/parts/forms/covered-key'
import { findChangedFields } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** One program's token and key, for handing them to it. */
export default function IntegrationsEditToken({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'integrationsEditToken'>) {
  const { id, refreshToken, apiKey, userEmail = '', status } = model
  const [start] = useState({
    applicationName: model.applicationName,
    description: model.description ?? '',
    isApiKeyEnabled: model.isApiKeyEnabled,
  })
  const [fields, setFields] = useState(start)
  const changes = findChangedFields(start, fields)
  const isChanged = Object.keys(changes).length > 0
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const isRevoked = status === 'Revoked'
  const isApiKeyFeatureEnabled = featureService.getFeature(FeatureEnums.Feature.IntegrationsConnectors) === true
  return (
    <>
      <ModalHeader subtitle={userEmail}>
        <bdi>{model.applicationName}</bdi>
      </ModalHeader>
      <ModalBody className={widerStack}>
        <p>
          {isRevoked
            ? t('API_TOKENS.IS_REVOKED', 'This token was revoked. Programs can’t use it anymore.')
            : t('API_TOKENS.RIGHTS_OF', 'Whoever has the token may do all that {{user}} may.', { user: userEmail })}
        </p>
        {refreshToken && !isRevoked && (
          <CoveredKey
            label={t('API_TOKENS.TOKEN', 'Token')}
            value={refreshToken}
            showLabel={t('API_TOKENS.SHOW', 'Show the token')}
            copyLabel={t('API_TOKENS.COPY', 'Copy the token')}
          />
        )}
        {apiKey && !isRevoked && isApiKeyFeatureEnabled && (
          <>
            <Switch
              label={t('API_TOKENS.USE_KEY', 'Programs may use the API key')}
              hint={t('API_TOKENS.USE_KEY_HINT', 'For those that can’t renew a login, such as Power Automate.')}
              checked={fields.isApiKeyEnabled}
              onChange={(isApiKeyEnabled) => setFields({ ...fields, isApiKeyEnabled })}
            />
            {fields.isApiKeyEnabled && (
              <CoveredKey
                label={t('API_TOKENS.KEY', 'API key')}
                value={apiKey}
                showLabel={t('API_TOKENS.SHOW_KEY', 'Show the API key')}
                copyLabel={t('API_TOKENS.COPY_KEY', 'Copy the API key')}
              />
            )}
          </>
        )}
        <Input
          label={t('API_TOKENS.APPLICATION', 'Client/Application')}
          value={fields.applicationName}
          onChange={({ target }) => setFields({ ...fields, applicationName: target.value })}
        />
        <TextArea
          label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
          value={fields.description}
          onChange={({ target }) => setFields({ ...fields, description: target.value })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && fields.applicationName.trim() !== ''}
        save={() => apiTokenService.updateToken(id, changes)}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
        failure={t('API_TOKENS.NOT_SAVED', 'The token wasn’t saved. Please try again.')}
      />
    </>
  )
}
