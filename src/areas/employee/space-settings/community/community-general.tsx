import { observer } from 'mobx-react-lite'
import type { Community } from '~/data/feeds/community'
import { PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { CommunityAccessFields } from '~/parts/feeds/create/space-fields'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { byLanguage } from '~/platform/texts/written-texts'
import { SpaceTexts, type Texts } from '../space-texts'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** What a community is called, where it is at home, and who belongs to it. */
const CommunityGeneral = observer(function CommunityGeneral({ community }: CommunityTabProps) {
  const draft = useCommunityDraft(community, { read, joins: { variations: byLanguage } })
  const { model } = draft
  return (
    <PageSection>
      <div className={`${widerStack} ${form}`}>
        <SpaceTexts
          draft={draft}
          source={{ serviceName: 'communityfeed', entityName: 'community', entityReference: community.id }}
        />
        <NetworkPickerInput
          allowEmptyValue
          label={t('COMMON.LABELS.LOCATION', 'Location')}
          network={{ id: model.networkId }}
          onChange={({ network }) => change(model, { networkId: network?.id ?? '' })}
        />
        <CommunityAccessFields details={{ ...model }} onChange={(changed) => change(model, changed)} />
      </div>
      <DraftSaveBar draft={draft} isDisabled={!model.name.trim()} />
    </PageSection>
  )
})
export default CommunityGeneral

interface GeneralForm extends Texts, Pick<Community, 'networkId' | 'privacyType' | 'membershipMode'> {}

const read = ({ name, description, variations, networkId, privacyType, membershipMode }: Community): GeneralForm => ({
  name,
  description: description ?? '',
  variations: variations ?? [],
  networkId,
  privacyType,
  membershipMode,
})
