import type { PublishingEditorSource } from '~/data/publishing/editor-source'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { t } from '~/platform/texts/texts'
import { ProfileSection } from '../parts/profile-section'

/** Where something is published, or what reaches it, to look at. */
export const ProfilePublishing = ({ source }: { source: PublishingEditorSource }) => (
  <ProfileSection title={t('PUBLISHING.LABELS.PUBLISHING', 'Publishing')}>
    <RazPublishingEditor source={source} isReadOnly />
  </ProfileSection>
)
