import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { WrittenPost } from '~/data/posts/writing/written-post'
import { Button } from '~/kit/buttons/button'
import { wideStack } from '~/kit/styles/arranging.css'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import { useUserProfile } from '~/parts/posts/writing/lookups'
import { FeaturingFields, PublicationDays } from '~/parts/posts/writing/post-options'
import { UserField } from '~/parts/users/user-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from '../sharebox-context'
import { SocialFeaturesField } from './social-features-field'

/** What people may settle about a post besides its words. */
export const ShareboxSettingsSection = observer(function ShareboxSettingsSection({ onDiscard }: { onDiscard(): void }) {
  const { sharebox } = useShareboxContext()
  const { post, isEdit, changesMade, canFeature, canChooseAuthor } = sharebox
  return (
    <div className={wideStack}>
      <BrowseContentTagsAutocomplete
        label={t('COMMON.LABELS.TAGS', 'Tags')}
        tags={post.tags}
        onChange={(tags) => change(post, { tags })}
      />
      <PublicationDays post={post} />
      {canChooseAuthor && <AuthorField post={post} />}
      {canFeature && <FeaturingFields post={post} />}
      {post.feeds.length > 0 && <SocialFeaturesField post={post} />}
      {!isEdit && changesMade && (
        <div>
          <Button category="blind" size="small" icon={Trash2} onClick={onDiscard}>
            {t('COMMON.ACTIONS.DISCARD', 'Discard')}
          </Button>
        </div>
      )}
    </div>
  )
})

const AuthorField = observer(function AuthorField({ post }: { post: WrittenPost }) {
  const { id, name } = post.author
  const { data: profile } = useUserProfile(id)
  return (
    <UserField
      label={t('EMPLOYEEAPP.POSTS.LABELS.AUTHOR', 'Author')}
      value={{ id, name, iconModel: { name, thumbnail: profile?.avatar ?? null } }}
      onChange={(person) => person?.id && change(post, { author: { id: person.id, name: person.name } })}
    />
  )
})
