import { address, withQuery, type Address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import { publishingMapper } from './publishing-mapper'
import type { PublishingSource, ServerPublishingSource } from './publishing-source'

/** Which channels and channel groups reach whom, and which displays. */
export const publishingService = {
  /** What reaches one person, display or group. */
  getSources: (targetId: string, criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    getPage(address`${base()}/targets/${targetId}/sources`, criteria),

  /** What is published at all; filter by "targettypes", such as "Device,Network". */
  getPublishedSources: (criteria?: Criteria): Task<ListPage<PublishingSource>> =>
    getPage(address`${base()}/sources`, criteria),
}

const base = configurationService.getPublishingDirectoryBaseUrl

const getPage = (url: Address, criteria: Criteria | undefined) =>
  sendHttpRequest<ListPage<ServerPublishingSource>>({
    url: withQuery(url, criteriaHelper.constructCriteriaUrl(criteria)),
  }).map((page) => mapPage(page, publishingMapper.mapSource))
