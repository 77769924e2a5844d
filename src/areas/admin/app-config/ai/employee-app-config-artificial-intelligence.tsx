import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import type { Agreement } from '~/data/ai/agreement'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { CardRow } from '~/kit/layout/card'
import { PageSection } from '~/kit/layout/page-parts'
import { BannerAlert } from '~/kit/media/banner-alert'
import { Thumbnail } from '~/kit/media/thumbnail'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { type AiSettings, createAiDraft, readAiSettings, readTerms } from './ai-draft'

/** What the organisation lets AI do for its people. */
export default function EmployeeAppConfigArtificialIntelligence() {
  return (
    <LoadedForm read={readAiSettings} fields={5}>
      {({ settings, terms }) => <AiForm settings={settings} firstTerms={terms} />}
    </LoadedForm>
  )
}

interface Props {
  settings: AiSettings
  firstTerms: Agreement | undefined
}

const AiForm = observer(function AiForm({ settings, firstTerms }: Props) {
  const [draft] = useState(() => createAiDraft(settings))
  const { terms, needsSignature, sign } = useTerms(firstTerms)
  const { model } = draft
  const { isAIEnabled } = model
  const switchProps = (name: Exclude<keyof AiSettings, 'isAIEnabled'>) => ({
    checked: model[name],
    disabled: !isAIEnabled,
    onChange: (isOn: boolean) => change(model, { ...model, [name]: isOn }),
  })
  return (
    <>
      <PageSection title={t('APPCONFIG.AI', 'AI')}>
        {needsSignature && !isAIEnabled && (
          <BannerAlert
            message={t(
              'APPCONFIG.AI_PAGE.TERMS_NEEDED',
              'Before AI can be switched on, somebody has to accept its terms.',
            )}
          >
            <Button category="blind" size="small" onClick={() => void sign()}>
              {t('APPCONFIG.AI_PAGE.READ_AND_ACCEPT', 'Read and accept')}
            </Button>
          </BannerAlert>
        )}
        <Switch
          label={t('APPCONFIG.AI_PAGE.MASTER', 'Let people use AI')}
          hint={t('APPCONFIG.AI_PAGE.MASTER_HINT', 'It helps with writing, and answers questions.')}
          checked={isAIEnabled}
          onChange={async (isOn) => {
            if (!isOn || !needsSignature || (await sign())) change(model, { isAIEnabled: isOn })
          }}
        />
        {terms && (!needsSignature || isAIEnabled) && (
          <ul>
            <CardRow
              picture={<Thumbnail size={48} kind="document" />}
              title={t('APPCONFIG.AI_PAGE.TERMS', 'Terms for AI')}
              subtitle={
                needsSignature
                  ? t('APPCONFIG.AI_PAGE.NOT_SIGNED', 'Not accepted by you yet')
                  : terms.acceptedAt &&
                    t('APPCONFIG.AI_PAGE.ACCEPTED', 'Accepted by you: {{date}}', {
                      date: datetime(terms.acceptedAt, 'd'),
                    })
              }
              onClick={() => void (needsSignature ? sign() : viewAgreement(terms, true))}
            />
          </ul>
        )}
      </PageSection>
      <PageSection title={t('APPCONFIG.AI_PAGE.USES', 'What else it does')}>
        <Switch
          label={t('APPCONFIG.AI_PAGE.TRANSLATIONS', 'Translations')}
          hint={t(
            'APPCONFIG.AI_PAGE.TRANSLATIONS_HINT',
            'Names and texts of the app in all its languages, at a click.',
          )}
          {...switchProps('enableTranslations')}
        />
        <Switch
          label={t('APPCONFIG.AI_PAGE.INSIGHT', 'Summaries and tags')}
          hint={t('APPCONFIG.AI_PAGE.INSIGHT_HINT', 'Suggested to whoever writes a post.')}
          {...switchProps('insight')}
        />
        <Switch
          label={t('APPCONFIG.AI_PAGE.NARRATION', 'Reading aloud')}
          hint={t('APPCONFIG.AI_PAGE.NARRATION_HINT', 'People can listen to posts and to what is new.')}
          {...switchProps('narration')}
        />
        <Switch
          label={t('APPCONFIG.AI_PAGE.PICTURES', 'Pictures')}
          hint={t('APPCONFIG.AI_PAGE.PICTURES_HINT', 'Made of a few words that say what they show.')}
          {...switchProps('generativeAI')}
        />
      </PageSection>
      <DraftSaveBar draft={draft} />
    </>
  )
})

function useTerms(firstTerms: Agreement | undefined) {
  const [terms, setTerms] = useState(firstTerms)
  const signing = useRef<Promise<boolean>>(undefined)
  const openTerms = async (): Promise<boolean> => {
    if (!terms || !(await viewAgreement(terms, false))) return false
    setTerms({ ...terms, status: 'Accepted' })
    readTerms().then(setTerms, () => {})
    return true
  }
  return {
    terms,
    needsSignature: terms !== undefined && terms.status !== 'Accepted',
    /** Answers whether they are accepted now. A second tap opens them no second time. */
    sign: () => (signing.current ??= openTerms().finally(() => (signing.current = undefined))),
  }
}

const viewAgreement = ({ type, version }: Agreement, isReadMode: boolean) =>
  modalService.ask({
    component: 'employeeAppConfigArtificialIntelligenceAgreementsModal',
    size: 'lg',
    resolve: { model: { isReadMode, agreementName: type, agreementVersion: version } },
  })
