/*
 * Reads and saves an account's visitor settings: purposes, types and the questions of the visitor
 * form. Addresses under `/users/me` answer for the signed-in person, those under
 * `/configurations/me` for the account. Configurations that are read or patched as a whole pass
 * through `withSystemFields`, which puts the built-in questions before the account's own; calls
 * that save fields skip that step. Deleting a single item goes through `remove`, which reads the
 * list again when the answer is lost.
 */
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { ifFilled } from '~/platform/records'
import { address, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import type { ServerVisitorConfig, VisitorChoice, VisitorConfig, VisitorQuestion } from './visitor-settings'
import { visitorsMapper } from './visitors-mapper'

/**
 * Without the id: a new choice has none yet, and a patch carries it in the address.
 */
type ChoiceChange = Partial<Omit<VisitorChoice, 'id'>>

const { mapConfiguration, mapVisitorPurpose, mapVisitorType } = visitorsMapper
const { InputType } = ConsoleEnums
const { Target } = VisitorsEnums

/** What an account settles about visitors: why people come, as what, and what they are asked. */
export const visitorSettingsClient = {
  /** Those that the signed-in person can choose. */
  getMyVisitorPurposes: (criteria?: Criteria): Task<ListPage<VisitorChoice>> =>
    readPage(address`${base()}/users/me/configuration/visitpurposes`, criteria, mapVisitorPurpose),
  getVisitorPurposes: (criteria?: Criteria): Task<ListPage<VisitorChoice>> =>
    readPage(address`${base()}/configurations/me/visitpurposes`, criteria, mapVisitorPurpose),
  createVisitorPurpose: (purpose: ChoiceChange): Task<VisitorChoice | null> =>
    saveChoice('POST', address`${base()}/configurations/me/visitpurposes`, purpose),
  patchVisitorPurpose: (id: string, purpose: ChoiceChange): Task<VisitorChoice | null> =>
    saveChoice('PATCH', address`${base()}/configurations/me/visitpurposes/${id}`, purpose),
  // Looks in the account's list, not in `getMyVisitorPurposes`: a purpose that this person can't
  // choose may still exist.
  deleteVisitorPurpose: (id: string): Task<true> =>
    remove(
      address`${base()}/configurations/me/visitpurposes/${id}`,
      id,
      async () => (await visitorSettingsClient.getVisitorPurposes()).items,
    ),

  getMyVisitorTypes: (criteria?: Criteria): Task<ListPage<VisitorChoice>> =>
    readPage(address`${base()}/users/me/configuration/visitortypes`, criteria, mapVisitorType),
  getVisitorTypes: (criteria?: Criteria): Task<ListPage<VisitorChoice>> =>
    readPage(address`${base()}/configurations/me/visitortypes`, criteria, mapVisitorType),
  createVisitorType: (type: ChoiceChange): Task<VisitorChoice | null> =>
    saveChoice('POST', address`${base()}/configurations/me/visitortypes`, type),
  patchVisitorType: (id: string, type: ChoiceChange): Task<VisitorChoice | null> =>
    saveChoice('PATCH', address`${base()}/configurations/me/visitortypes/${id}`, type),
  deleteVisitorType: (id: string): Task<true> =>
    remove(
      address`${base()}/configurations/me/visitortypes/${id}`,
      id,
      async () => (await visitorSettingsClient.getVisitorTypes()).items,
    ),

  /** The account's, with the fields that every form has before its own. */
  getConfiguration: (criteria?: Criteria): Task<VisitorConfig> =>
    readConfiguration(address`${base()}/configurations/me`, criteria),
  /** What holds for the signed-in person as a host. */
  getUserConfiguration: (criteria?: Criteria): Task<VisitorConfig> =>
    readConfiguration(address`${base()}/users/me/configurations`, criteria),
  // Sends `config` as it stands. Fields taken from `getConfiguration` would still include the
  // built-in questions and the shifted `order`.
  patchConfiguration: (config: Partial<ServerVisitorConfig>): Task<VisitorConfig> =>
    sendOnce<ServerVisitorConfig | ''>({
      url: address`${base()}/configurations/me`,
      method: 'PATCH',
      data: config,
    }).map(withSystemFields),

  /** These answer the account's own fields only, as they are sent. */
  patchVisitorFields: (visitorFields: Partial<VisitorQuestion>[]): Task<VisitorConfig | null> =>
    saveFields('PATCH', address`${base()}/configurations/me`, { visitorFields }),
  // One field is sent, but the answer is read as a whole configuration.
  createVisitorField: (visitorField: Partial<VisitorQuestion>): Task<VisitorConfig | null> =>
    saveFields('POST', address`${base()}/configurations/me/visitorfields`, visitorField),
  patchVisitorField: (visitorFieldId: string, visitorField: Partial<VisitorQuestion>): Task<VisitorConfig | null> =>
    saveFields('PATCH', address`${base()}/configurations/me/visitorfields/${visitorFieldId}`, visitorField),
  // The ids are the body itself, not wrapped in an object as in `visitorClient.deleteVisitors`.
  deleteVisitorFields: (visitorFieldIds: unknown): Task<unknown> =>
    sendOnce<{ result?: unknown }>({
      url: address`${base()}/configurations/me/visitorfields/delete`,
      method: 'POST',
      data: visitorFieldIds,
    }).map(({ result }) => result),
  // The list that is searched also holds the built-in questions, so the check relies on the
  // account's ids differing from theirs.
  deleteVisitorField: (visitorFieldId: string): Task<true> =>
    remove(
      address`${base()}/configurations/me/visitorfields/${visitorFieldId}`,
      visitorFieldId,
      async () => (await visitorSettingsClient.getConfiguration()).visitorFields,
    ),
}

/** `readAll` finds out whether it is still there when no answer comes. */
const remove = (url: Address, id: string, readAll: () => Promise<readonly { id?: string }[]>): Task<true> =>
  deleteOnce(sendOnce({ url, method: 'DELETE' }), async () => (await readAll()).some((one) => one.id === id))

const saveChoice = (method: 'POST' | 'PATCH', url: Address, data: ChoiceChange) =>
  sendOnce<VisitorChoice>({ url, method, data }).map(ifFilled(mapVisitorType))

/**
 * Nothing shifts `order` here: it is five lower than for the same field from `getConfiguration`,
 * so the two kinds of answer don't mix.
 */
const saveFields = (method: 'POST' | 'PATCH', url: Address, data: object) =>
  sendOnce<ServerVisitorConfig>({ url, method, data }).map(ifFilled(mapConfiguration))

const readConfiguration = (url: Address, criteria: Criteria | undefined) =>
  sendOnce<ServerVisitorConfig | ''>({ url: withQuery(url, criteriaHelper.constructCriteriaUrl(criteria)) }).map(
    withSystemFields,
  )

/** The account's own fields follow in the order in which they are sent. */
function withSystemFields(sent: ServerVisitorConfig | ''): VisitorConfig {
  // An empty text in place of a configuration counts as one without settings, so the built-in
  // questions are there even then.
  const config = mapConfiguration(sent || {})
  const systemFields = makeSystemFields(config)
  // The built-in questions take 0 to 4, so an own field sent with order 0 gets 5 and one with 1
  // gets 6.
  const ownFields = config.visitorFields.map((field) => ({ ...field, order: field.order + systemFields.length }))
  return { ...config, visitorFields: [...systemFields, ...ownFields] }
}

/**
 * Built for each answer, so the labels are looked up then and not while the module loads. A
 * required email is asked of the host, an optional one of the visitor; the photo is left to the
 * visitor either way.
 */
function makeSystemFields({
  isVisitorPhotoRequired = false,
  isVisitorEmailRequired = false,
}: ServerVisitorConfig): VisitorQuestion[] {
  // `takeVisitorChanges` in the form code knows these ids: it writes the four texts straight onto
  // the visitor and treats the photo apart. A question added here but not there would be sent
  // among the `customFields`.
  const fields: Omit<VisitorQuestion, 'order'>[] = [
    {
      id: 'firstName',
      displayName: t('COMMON.LABELS.FIRST_NAME', 'First name'),
      icon: 'icon-user-property-name',
      target: Target.Host,
      isRequired: true,
      type: InputType.TextBox,
      options: null,
    },
    {
      id: 'lastName',
      displayName: t('COMMON.LABELS.LAST_NAME', 'Last name'),
      icon: 'icon-user-property-name',
      target: Target.Host,
      isRequired: true,
      type: InputType.TextBox,
      options: null,
    },
    {
      id: 'email',
      displayName: t('COMMON.LABELS.EMAIL', 'Email'),
      icon: 'icon-user-property-email',
      target: isVisitorEmailRequired ? Target.Host : Target.Visitor,
      isRequired: isVisitorEmailRequired,
      type: InputType.TextBox,
      options: { regex: emailPattern.source },
    },
    {
      id: 'visitorType',
      displayName: t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type'),
      icon: 'icon-visitortype',
      target: Target.Host,
      isRequired: true,
      type: InputType.VisitorType,
    },
    {
      id: 'photoContentUrl',
      displayName: t('COMMON.LABELS.PHOTO', 'Photo'),
      icon: 'icon-user-property-camera',
      target: Target.Visitor,
      isRequired: isVisitorPhotoRequired,
      type: 'Photo',
      options: {
        maxFiles: 1,
        maxFileSize: 1024 * 1024,
        supportedFileTypes: ['image'],
        placeholder: t('VISITORS.FIELDS.PHOTO_PLACEHOLDER', 'Click here to upload or take photo'),
      },
    },
  ]
  // `order` is set last and comes from the place in the list, from 0 for the first name to 4 for
  // the photo, so moving an entry moves the question in the form.
  return fields.map((field, order) => ({ description: null, isSystemField: true, ...field, order }))
}

/**
 * Only the `source` is handed on, so a flag added here would be lost; that is why the classes list
 * capitals and small letters. A domain needs a dot and an ending of two letters or more, so
 * "localhost" doesn't fit, while four groups of digits in square brackets do.
 */
const emailPattern =
  /^(([^<>()[\]\\.,;:@"\s]+(\.[^<>()[\]\\.,;:@"\s]+)*)|("[^"]+"))@((\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\])|(([a-zA-Z\d-]+\.)+[a-zA-Z]{2,}))$/

/**
 * Left uncalled, so each request asks for the URL anew.
 */
const base = configurationService.getVisitorsUrl
