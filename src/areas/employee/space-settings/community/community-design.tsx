import { DesignForm, designForm } from '../design-form'
import type { CommunityTabProps } from './community-tabs'
import { useCommunityDraft } from './use-community-draft'

/** How a community looks. */
export default function CommunityDesign({ community }: CommunityTabProps) {
  const draft = useCommunityDraft(community, designForm)
  return <DesignForm type="Community" space={community} draft={draft} />
}
