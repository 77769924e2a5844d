import { observable, observableRef, toJS } from 'mobx'
import type { AppLink, AppLinkDraft, LaunchType, PromotionType, UrlMetadata } from '~/data/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import type { MediaFile } from '~/data/uploads/media-file'
import { byField, byItem, findChangedFields, repeatChange } from '~/platform/changes'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { deepCopy, change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { createOnce, saveOnce } from '~/platform/requests/lost-answers'
import { latest } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { byLanguage } from '~/platform/texts/written-texts'
import { notificationHelper } from '~/platform/toasts'
import { hasLanguages } from '../language-count'
import { isReachComplete, type ChosenReach, joinReach, readReach, writeReach } from '../reach/reach'
import { readNames, type WrittenTexts, writeNames } from '../written-names'
import { isSameSite, readPageAddress } from './page-address'

const { LaunchType: launchTypes, PromotionType: promotions } = AppLinksEnums

interface AppModel extends WrittenTexts {
  description: string
  url: string
  /** The address of its picture, unless people have chosen another one. */
  thumbnailUrl: string
  picture: MediaFile | null
  iconClass: string
  color: string
  openLinkIn: LaunchType
  promotedTo: PromotionType[]
  isEnabled: boolean
  queryParameters: AppLink['queryParameters']
  isSignedIdentity: boolean
  reach: ChosenReach
  /** One without an id is new. */
  category: { id?: string; name: string } | null
}

export type AppForm = ReturnType<typeof createAppForm>

/** An app while people edit it, or make it of a web page. */
export function createAppForm(app: AppLink | null, places: readonly { id: string }[]) {
  const start = app ? readApp(app, places) : newApp()
  const model: AppModel = observable(deepCopy(start), { picture: observableRef })
  const page = observable(
    { address: app?.url, metadata: undefined as UrlMetadata | undefined, isReading: false, hasLeft: false },
    {},
    { deep: false },
  )
  /** Where name and picture come from. An address that was only mistyped is none. */
  let source = app?.url
  const readNewest = latest(appLinksApiService.getUrlMetadata)

  const write = (written: AppModel) => writeApp(written, places)
  const findChanges = () => findChangedFields(write(start), write(toJS(model)))

  const lookNow = () => {
    const { name, description, thumbnailUrl, picture } = model
    return { name, description, thumbnailUrl, picture }
  }

  /** What a page says nothing about stays as it is, and so does what people have typed or chosen while it was read. */
  function takeOver({ title, description, iconUrl }: UrlMetadata, before = lookNow()): void {
    if (model.name === before.name) change(model, { name: title.trim() || model.name })
    if (model.description === before.description)
      change(model, { description: description.trim() || model.description })
    const hasSamePicture = model.thumbnailUrl === before.thumbnailUrl && model.picture === before.picture
    if (iconUrl && hasSamePicture) change(model, { thumbnailUrl: iconUrl, picture: null })
  }

  async function readPage(url: string): Promise<boolean> {
    change(page, { address: url, metadata: undefined, isReading: true })
    try {
      const metadata = await readNewest(url)
      change(page, { metadata, isReading: false })
      if (form.refusesFrames) change(model, { openLinkIn: launchTypes.NewTab })
      return true
    } catch {
      change(page, { isReading: false })
      notificationHelper.showError(t('APPCONFIG.APP_LINKS.NO_METADATA', 'Url metadata not available'))
      return false
    }
  }

  const form = {
    model,
    page,
    get isChanged() {
      const hasNewCategory = model.category !== null && !model.category.id
      return hasNewCategory || Object.keys(findChanges()).length > 0
    },
    get address() {
      return model.url === app?.url ? app.url : readPageAddress(model.url)
    },
    /** The page won't be shown inside the app. Nobody knows that of a page that can't be read. */
    get refusesFrames() {
      return Boolean(page.metadata?.isValid && !page.metadata.isEmbeddable && page.address === form.address)
    },
    get lacksIcon() {
      return model.promotedTo.includes(promotions.PrimaryNavigation) && !model.iconClass
    },
    get isComplete() {
      const isNamed = writeNames(toJS(model)).name.trim() !== ''
      return isNamed && form.address !== undefined && !form.lacksIcon && isReachComplete(model.reach)
    },

    /** Somebody has typed an address. Each is read once; another site brings its own name and picture. */
    async leaveAddress(): Promise<void> {
      const { address } = form
      change(page, { hasLeft: true })
      if (!address) return
      change(model, { url: address })
      const before = lookNow()
      if (address === page.address || !(await readPage(address)) || model.url !== address) return
      if (!page.metadata?.isValid) return
      if (!source || !isSameSite(source, address)) takeOver(page.metadata, before)
      source = address
    },
    async restore(): Promise<void> {
      const { address } = form
      if (!address) return
      const isKnown = page.address === address && page.metadata !== undefined
      if ((isKnown || (await readPage(address))) && page.metadata) takeOver(page.metadata)
    },

    /** An app is saved with its category, or not at all. */
    async save(): Promise<AppLink> {
      if (model.category && !model.category.id) change(model, { category: await makeCategory(model.category.name) })
      return app ? update(app) : create(write(toJS(model)))
    },
  }
  /** Only what is new, with what others have changed meanwhile: names, places and whom it is for go out as whole lists. */
  async function update({ id }: AppLink): Promise<AppLink> {
    const newest = await appLinksApiService.getAppLink(id)
    const current = newest ? readApp(newest, places) : start
    const joined = repeatChange(current, { before: start, after: toJS(model) }, joins)
    return appLinksApiService.patchAppLink({ id, ...findChangedFields(write(current), write(joined)) })
  }
  const create = createOnce(
    appLinksApiService.createAppLink,
    async ({ name = '', url }, isNew) => {
      const { items } = await appLinksApiService.getAppLinks({ keywords: name, limit: 20, sortBy: '-createdAt' })
      return items.find((one) => one.name === name && one.url === url && isNew(one))
    },
    ({ id }, { before, after }) => appLinksApiService.patchAppLink({ id, ...findChangedFields(before, after) }),
  )
  return form
}

const joins = byField<AppModel>({
  variations: byLanguage,
  promotedTo: byItem((place) => place),
  queryParameters: byItem(({ key }) => key),
  reach: joinReach,
})

/** One that is there already will do as well. */
const createCategoryOnce = saveOnce(
  (name: string) => appLinksApiService.createCategory({ name }),
  async (name) =>
    (await appLinksApiService.getCategories({ keywords: name, limit: 20 })).items.find((one) => one.name === name),
)

async function makeCategory(name: string): Promise<{ id: string; name: string }> {
  try {
    return await createCategoryOnce(name)
  } catch (failure) {
    const reason = readFailure(failure)
    throw (
      reason ??
      t(
        'APPCONFIG.APP_LINKS.NO_CATEGORY',
        'The category “{{name}}” wasn’t made, so nothing is saved yet. Please try again.',
        {
          name: escapeHtml(name),
        },
      )
    )
  }
}

const newApp = (): AppModel => ({
  name: '',
  description: '',
  variations: [],
  url: '',
  thumbnailUrl: '',
  picture: null,
  iconClass: '',
  color: '',
  openLinkIn: launchTypes.NewTab,
  promotedTo: [promotions.AppSection],
  isEnabled: true,
  queryParameters: [],
  isSignedIdentity: false,
  reach: { isForAll: true, targets: [] },
  category: null,
})

function readApp(app: AppLink, places: readonly { id: string }[]): AppModel {
  const { url, thumbnailUrl, iconClass, color, openLinkIn, promotedTo, isEnabled, queryParameters } = app
  return {
    ...readNames(app),
    description: readNames(app).description ?? '',
    url,
    thumbnailUrl,
    iconClass,
    color,
    openLinkIn,
    promotedTo,
    isEnabled,
    queryParameters,
    picture: null,
    isSignedIdentity: app.isSignedIdentity,
    reach: readReach(app.rules[0]?.criterias ?? [], places),
    category: app.category ?? null,
  }
}

function writeApp(model: AppModel, places: readonly { id: string }[]): AppLinkDraft {
  const { thumbnailUrl, picture, reach, category, isSignedIdentity, queryParameters, ...fields } = model
  const { name, description = '', variations } = writeNames(fields)
  return {
    ...fields,
    name,
    description,
    variations: hasLanguages() ? variations : undefined,
    queryParameters,
    url: readPageAddress(fields.url) ?? fields.url,
    // An app that is told nothing needn't trust it.
    isSignedIdentity: isSignedIdentity && queryParameters.length > 0,
    rules: [{ criterias: writeReach(reach, places) }],
    categoryId: category?.id ?? null,
    ...(picture ? referTo(picture) : { thumbnailUrl }),
  }
}

const referTo = ({ source, path, id }: MediaFile) =>
  source === 'upload' ? { thumbnailWorkspaceUrl: path } : { thumbnailContentId: id }
