import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { FieldPair, PageSection } from '~/kit/layout/page-parts'
import { BannerAlert } from '~/kit/media/banner-alert'
import { EditorSaveBar } from '~/parts/editing/editor-page'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { t } from '~/platform/texts/texts'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { isSsoOn } from '../single-sign-on/sso-settings'
import { createProvisioningForm, type ProvisioningForm } from './provisioning-form'
import { getUserProvisioningMethod, type Provisioning, readProvisioning } from './provisioning-record'
import { ScimAccess } from './scim-access'

/** How people come into the account. */
export default function UmUserProvisioning() {
  return <LoadedForm read={readProvisioning}>{(stored) => <MethodForm start={stored} />}</LoadedForm>
}

const MethodForm = observer(function MethodForm({ start }: { start: Provisioning }) {
  const [form] = useState(() => createProvisioningForm(start))
  const { model, stored } = form
  return (
    <>
      <PageSection title={t('USERS.PROVISIONING.TITLE', 'How people come in')}>
        {getUserProvisioningMethod(stored) === 'both' && (
          <BannerAlert
            type="warning"
            message={t(
              'USERS.PROVISIONING.BOTH',
              'At the moment people come in by single sign-on and by SCIM. Choose one way, and save.',
            )}
          />
        )}
        <RadioGroup
          aria-label={t('USERS.PROVISIONING.TITLE', 'How people come in')}
          options={[
            {
              value: 'manual',
              label: t('USERS.PROVISIONING.MANUAL', 'Manual'),
              hint: t('USERS.PROVISIONING.MANUAL_HINT', 'Administrators invite them.'),
            },
            {
              value: 'jit',
              label: t('USERS.PROVISIONING.JIT', 'Just in time (JIT)'),
              hint: t(
                'USERS.PROVISIONING.JIT_HINT',
                'Whoever signs in for the first time by single sign-on is added then.',
              ),
            },
            ...(stored.scim
              ? [
                  {
                    value: 'scim' as const,
                    label: t('USERS.PROVISIONING.SCIM', 'SCIM'),
                    hint: t(
                      'USERS.PROVISIONING.SCIM_HINT',
                      'Your identity provider adds people, and suspends those who leave.',
                    ),
                  },
                ]
              : []),
          ]}
          value={model.method}
          onChange={(method) => form.change({ method })}
        />
      </PageSection>
      {model.method === 'jit' && <JitFields form={form} />}
      {model.method === 'scim' && stored.scim && (
        <ScimAccess {...stored.scim} onNewToken={() => void form.openGenerateNewTokenModal()} />
      )}
      <EditorSaveBar
        changes={form.changes}
        isSaving={form.isSaving}
        isDisabled={!form.canSave}
        onCancel={form.reset}
        onSave={() => void form.save()}
      />
    </>
  )
})

const JitFields = observer(function JitFields({ form }: { form: ProvisioningForm }) {
  const { attributeName, attributeValue, firstName, lastName, group } = form.model
  const isHalf = Boolean(attributeName) !== Boolean(attributeValue)
  return (
    <>
      <PageSection title={t('USERS.PROVISIONING.WHO', 'Who may come in')}>
        {!isSsoOn(form.stored.sso) && (
          <BannerAlert
            type="warning"
            message={t(
              'USERS.PROVISIONING.SSO_FIRST',
              'Single sign-on is off. Set it up first, or nobody can come in this way.',
            )}
          />
        )}
        <p>
          {t(
            'USERS.PROVISIONING.WHO_HINT',
            'Those whose attribute has this value at your provider. With both fields empty, everybody whom it knows.',
          )}
        </p>
        <FieldPair>
          <Input
            label={t('USERS.PROVISIONING.ATTRIBUTE', 'Attribute')}
            placeholder="department"
            value={attributeName}
            error={isHalf && !attributeName && getHalfText()}
            onChange={({ target }) => form.change({ attributeName: target.value })}
          />
          <Input
            label={t('USERS.PROVISIONING.VALUE', 'Value')}
            placeholder=""
            value={attributeValue}
            error={isHalf && !attributeValue && getHalfText()}
            onChange={({ target }) => form.change({ attributeValue: target.value })}
          />
        </FieldPair>
        <UserTagsInput
          label={t('USERS.PROVISIONING.GROUP', 'They join this group')}
          labelRequired
          options={{ searchType: 'usergroup', maxUsers: 1 }}
          model={group ? [group] : []}
          onChange={([first]) => form.change({ group: first })}
        />
      </PageSection>
      <PageSection title={t('USERS.PROVISIONING.NAMES', 'Where their names stand')}>
        <FieldPair>
          <Input
            label={t('USERS.PROVISIONING.FIRST_NAME', 'Attribute of the first name')}
            labelRequired
            value={firstName}
            onChange={({ target }) => form.change({ firstName: target.value })}
          />
          <Input
            label={t('USERS.PROVISIONING.LAST_NAME', 'Attribute of the last name')}
            labelRequired
            value={lastName}
            onChange={({ target }) => form.change({ lastName: target.value })}
          />
        </FieldPair>
      </PageSection>
    </>
  )
})

const getHalfText = () => t('USERS.PROVISIONING.HALF', 'Fill in both, or neither.')
