import { isPublishedSource, type PublishingEditorSource } from '~/data/publishing/editor-source'
import { hasAllForms } from '~/parts/publishing/forms'
import { RazPublishingEditor } from '~/parts/publishing/publishing-editor'
import { t } from '~/platform/texts/texts'
import { ProfileSection } from '../parts/profile-section'
import { ReachedTargets } from './reached-targets'

/** Where something is published, or what reaches it, to look at. */
export const ProfilePublishing = ({ source }: { source: PublishingEditorSource }) =>
  isPublishedSource(source) && !hasAllForms() ? (
    <ReachedTargets sourceId={source.id} />
  ) : (
    <ProfileSection title={t('PUBLISHING.LABELS.PUBLISHING', 'Publishing')}>
      <RazPublishingEditor source={source} isReadOnly />
    </ProfileSection>
  )
