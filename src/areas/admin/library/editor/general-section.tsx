import type { Content } from '~/data/library/content'
import { getCodecInfo } from '~/data/library/content-details'
import { translateContentType } from '~/data/library/labels'
import { libraryService } from '~/data/library/library-service'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { filesize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'

/** What is known about a stored content, and nobody can change. */
export function GeneralSection({ content }: { content: Content }) {
  const { folderId = RAZEnums.Guid.Empty, libraryId = '' } = content
  const { result: place } = useLoaded(() =>
    libraryService.getFolderPath(criteriaHelper.withFilters(undefined, { folderId, libraryId })),
  )
  return (
    <Facts>
      {initGeneralSection(content, place?.path ?? '').map(({ key, value }) => (
        <Fact key={key} name={key}>
          {value}
        </Fact>
      ))}
    </Facts>
  )
}

interface Row {
  key: string
  value: string
}

function initGeneralSection(content: Content, path: string): Row[] {
  const { type, metadata, size, createdAt, createdBy, updatedAt, updatedBy } = content
  const { template, codec, resolution, bitDepth, bitrate, fps, duration } = getCodecInfo({
    ...content,
    originalType: type,
  })
  const findMetadata = (name: string) => metadata.find(({ key }) => key.toLowerCase() === name)?.value
  const isPost = findMetadata('posttype') !== undefined
  const version = findMetadata('card.version')
  const rows: (Row | undefined | false)[] = [
    {
      key: t('LIBRARY.DETAILS.TYPE', 'Type'),
      value: isPost ? t('LIBRARY.DETAILS.POST', 'Post') : translateContentType(type).label,
    },
    template ?? codec,
    // Servers don’t know it of everything.
    Boolean(size) && { key: t('LIBRARY.DETAILS.SIZE', 'Size'), value: filesize(size) },
    resolution,
    bitDepth,
    bitrate,
    fps?.value !== '0' && fps,
    duration,
    { key: t('LIBRARY.DETAILS.CREATED', 'Created'), value: nameMoment(createdAt, createdBy) },
    { key: t('LIBRARY.DETAILS.MODIFIED', 'Modified'), value: nameMoment(updatedAt, updatedBy) },
    { key: t('LIBRARY.DETAILS.LOCATION', 'Location'), value: path },
    Boolean(version) && { key: t('LIBRARY.DETAILS.VERSION', 'Version'), value: version ?? '' },
  ]
  return rows.filter((row) => row !== undefined && row !== false)
}

const nameMoment = (moment?: string, name?: string): string =>
  name ? t('LIBRARY.DETAILS.MOMENT_BY', '{{moment}} by {{name}}', { moment: datetime(moment), name }) : datetime(moment)
