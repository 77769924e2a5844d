import { topicApiService } from '~/data/feeds/topic-api-service'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { CategoriesDialog } from './categories-dialog'

/** The categories of topics. */
export default function ManageTopicCategories(dialog: DialogProps<'manageTopicCategories'>) {
  return (
    <CategoriesDialog
      {...dialog}
      title={t('SPACES.CATEGORIES.TITLE', 'Topic categories')}
      purpose={t('SPACES.CATEGORIES.NONE_TEXT', 'With them, people find the topics that belong together.')}
      service={topicApiService}
      source={{ serviceName: 'topicfeed', entityName: 'Category', entityReference: 'name' }}
    />
  )
}
