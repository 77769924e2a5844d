import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import type { Data } from '../core/data'
import { derive } from '../core/derive'
import { attachedFiles, type Content } from './content'

/** What came into the libraries. Files of posts and the like stand in none. */
export const happenings: ReadHappenings = derive(['contents', 'cardTemplates'], (data) =>
  data.contents
    .ever()
    .filter(({ libraryId }) => libraryId !== attachedFiles)
    .map((content) =>
      happening({
        id: `${content.id} created`,
        name: AnalyticsEnum.LibraryEvent.ContentCreate,
        timestamp: content.createdAt,
        personId: content.createdById,
        accountId: content.accountId,
        fields: describeContent(content, data),
      }),
    ),
)

/** What figures tell of a content, wherever something happens to it. */
export const describeContent = ({ id, type, templateId, templateType }: Content, { cardTemplates }: Data) => ({
  contentId: id,
  contentType: type.toLowerCase(),
  template: templateId,
  templateType: templateId && (templateType ?? cardTemplates.find(templateId)?.cardTemplateType.key),
})
