import type { ContentFeedConfiguration, PostTypeConfiguration, PostTypeMapping } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { MediaReference } from '~/data/theme/homepage'
import type { AccountPortal } from '~/data/theme/theme'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { type Change, findChangedFields } from '~/platform/changes'
import { readPortal, savePortal } from '../portal'

export interface Brand {
  /** Null for our own colours. */
  accentColor: string | null
  secondaryAccentColor: string | null
  companyLogo: MediaReference | null
  /** One for each of `quickPostTypes`. Null until another service has said which: the look doesn't wait for it. */
  postTemplates: PostTemplate[] | null
}

export type PostTemplate = Omit<PostTypeConfiguration, 'mappings'> & { postType: QuickPostType }

export const quickPostTypes = ['Text', 'Image', 'Video', 'MediaCollection'] as const
type QuickPostType = (typeof quickPostTypes)[number]

export const readBrand = async (): Promise<Brand> => ({ ...lookOf(await readPortal()), postTemplates: null })

export const readPostTemplates = async (): Promise<PostTemplate[]> =>
  templatesOf(await feedConfigurationClient.getConfiguration())

/** The look and the card templates are kept by two services. What one of them has saved is no change any more. */
export function createBrandDraft(brand: Brand): Draft<Brand> {
  const draft = createDraft(
    brand,
    async ({ before, after }) => {
      const [look, templates] = await Promise.allSettled([
        saveLook({ before, after }),
        saveTemplates({ before, after }),
      ])
      const saved = {
        ...(look.status === 'fulfilled' ? look.value : withoutTemplates(before)),
        postTemplates: templates.status === 'fulfilled' ? templates.value : before.postTemplates,
      }
      const failure = [look, templates].find(({ status }) => status === 'rejected')
      if (failure?.status !== 'rejected') return saved
      // First as it was sent: a new logo is another record once it is stored.
      if (look.status === 'fulfilled') draft.renew({ ...after, postTemplates: before.postTemplates })
      draft.renew(saved)
      throw failure.reason
    },
    { readAnswer: (saved) => saved },
  )
  return draft
}

const lookOf = ({ accentColor, secondaryAccentColor, companyLogo }: AccountPortal) => ({
  accentColor: accentColor || null,
  secondaryAccentColor: secondaryAccentColor || null,
  companyLogo: companyLogo?.contentId ? { contentId: companyLogo.contentId } : null,
})

const withoutTemplates = ({ accentColor, secondaryAccentColor, companyLogo }: Brand) => ({
  accentColor,
  secondaryAccentColor,
  companyLogo,
})

async function saveLook({ before, after }: Change<Brand>) {
  const change = { before: withoutTemplates(before), after: withoutTemplates(after) }
  const isChanged = Object.keys(findChangedFields(change.before, change.after)).length > 0
  return isChanged ? lookOf(await savePortal(change)) : change.before
}

const templatesOf = ({
  defaultPostTypeConfigurations: chosen = [],
}: Pick<ContentFeedConfiguration, 'defaultPostTypeConfigurations'>): PostTemplate[] =>
  quickPostTypes.map((postType) => {
    const { cardTemplateId, cardTemplateName, cardTemplateIconUrl } =
      chosen.find((one) => one.postType === postType) ?? {}
    return cardTemplateId ? { postType, cardTemplateId, cardTemplateName, cardTemplateIconUrl } : { postType }
  })

/** Only those that have changed go out; the server keeps the others. */
async function saveTemplates({ before, after }: Change<Brand>): Promise<PostTemplate[] | null> {
  const changed = (after.postTemplates ?? []).filter(
    ({ cardTemplateId }, index) => cardTemplateId !== before.postTemplates?.[index]?.cardTemplateId,
  )
  if (changed.length === 0) return before.postTemplates
  const configuration = await feedConfigurationClient.updateConfiguration({
    defaultPostTypeConfigurations: changed.map(({ postType, cardTemplateId = null, cardTemplateName = null }) => ({
      mappings: getPostTypeMappings(postType),
      cardTemplateId,
      cardTemplateName,
      postType,
    })),
  })
  return templatesOf(configuration)
}

/** Which part of a post goes into which field of its card: the first of these that the card has. */
export function getPostTypeMappings(postType: QuickPostType): PostTypeMapping[] {
  if (postType !== 'Text' && postType !== 'Image') return []
  const picture: PostTypeMapping = {
    postProperty: 'Attachments',
    targetNames: ['featureimage'],
    targetType: 'CardSchema',
  }
  return [
    { postProperty: 'Article', targetNames: ['article'], targetType: 'Content' },
    ...(postType === 'Image' ? [picture] : []),
    {
      postProperty: 'Title',
      targetNames: ['headline', 'title', 'header', 'topic', 'prefix', 'name'],
      targetType: 'CardSchema',
    },
    { postProperty: 'Caption', targetNames: ['summary', 'byline'], targetType: 'CardSchema' },
  ]
}
