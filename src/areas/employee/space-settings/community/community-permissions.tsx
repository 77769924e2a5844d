import { Flag } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Community, CommunityPerson } from '~/data/feeds/community'
import { getNeedsOwner } from '~/data/feeds/community-roles'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { UsersField } from '~/parts/users/user-field'
import { byItem } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** Who runs a community, and who helps them. */
const CommunityPermissions = observer(function CommunityPermissions({ community, onTabClick }: CommunityTabProps) {
  const draft = useCommunityDraft(community, { read, write, joins: { owners: byPerson, moderators: byPerson } })
  const { model } = draft
  const hasOwner = model.owners.length > 0
  return (
    <PageSection>
      <div className={`${widerStack} ${form}`}>
        <UsersField
          label={t('EMPLOYEEAPP.COMMUNITY.LABELS.OWNERS', 'Owners')}
          hint={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.PERMISSIONS.OWNERS_HINT', 'They settle everything here.')}
          error={hasOwner ? undefined : getNeedsOwner()}
          value={model.owners.map(withFace)}
          onChange={(people) => change(model, { owners: people.flatMap(asCommunityPerson) })}
        />
        <UsersField
          label={t('EMPLOYEEAPP.COMMUNITY.LABELS.MODERATORS', 'Moderators')}
          hint={t(
            'EMPLOYEEAPP.COMMUNITY.SETTINGS.PERMISSIONS.MODERATORS_HINT',
            'They decide about posts that members report.',
          )}
          value={model.moderators.map(withFace)}
          onChange={(people) => change(model, { moderators: people.flatMap(asCommunityPerson) })}
        />
        <div>
          <Button category="blind" icon={Flag} onClick={() => onTabClick('reporting')}>
            {t('EMPLOYEEAPP.COMMUNITY.SETTINGS.PERMISSIONS.REPORTING', 'What happens to reported posts')}
          </Button>
        </div>
      </div>
      <DraftSaveBar draft={draft} isDisabled={!hasOwner} />
    </PageSection>
  )
})
export default CommunityPermissions

interface People {
  owners: CommunityPerson[]
  moderators: CommunityPerson[]
}

const read = ({ owners = [], moderators = [] }: Community): People => ({ owners, moderators })

/** Two owners may take out each other. */
function write(changed: Partial<People>): Partial<People> {
  if (changed.owners?.length === 0) throw getNeedsOwner()
  return changed
}

const byPerson = byItem<CommunityPerson>(({ id }) => id)

const withFace = ({ id, name }: CommunityPerson) => ({
  id,
  name,
  iconModel: { name, thumbnail: userService.getUserAvatar(id) },
})

const asCommunityPerson = ({ id, name }: { id?: string; name: string }): CommunityPerson[] => (id ? [{ id, name }] : [])
