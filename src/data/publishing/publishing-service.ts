import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { publishingMapper } from './publishing-mapper'
import type { PublishingSource } from './publishing-source'

/** Which channels and channel groups reach whom, and which displays. */
export const publishingService = {
  /** What reaches one person, display or group. */
  getSources: (targetId: string, criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    readPage(address`${base()}/targets/${targetId}/sources`, criteria, publishingMapper.mapSource),

  /** What is published at all; filter by "targettypes", such as "Device,Network". */
  getPublishedSources: (criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    readPage(address`${base()}/sources`, criteria, publishingMapper.mapSource),
}

const base = configurationService.getPublishingDirectoryBaseUrl
