import { useState } from 'react'
import {
  type Endpoint,
  type EndpointGroup,
  type EndpointMenu,
  getEndpointPreviewMenu,
} from '~/data/library/editing/preview-menus'
import { postNotificationService } from '~/data/notifications/post-notification-service'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Menu } from '~/kit/overlays/menu'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { deviceRecord } from '~/platform/storage/device-record'
import { t } from '~/platform/texts/texts'

interface Options {
  isEndpointEnabled?: boolean
  excludeEndpoints?: readonly string[]
  endpointName?: string
}

type Endpoints = Readonly<Record<string, Endpoint>>

/** Where somebody has looked at a content last. */
const endpointPreference = deviceRecord('the place of a preview', () => 'previewEndpoint')

/** The places where readers see a content. Mails are one only for who may send them, so the answer takes a moment. */
export function useEndpoints({ isEndpointEnabled = false, excludeEndpoints = [], endpointName }: Options) {
  const [key, setKey] = useState(endpointName)
  const { result: endpoints } = useLoaded(async () => {
    if (!isEndpointEnabled) return undefined
    const mayMail = await postNotificationService.getIfUserCanSendEmailDaily()
    return flatten(getEndpointPreviewMenu(mayMail ? excludeEndpoints : [...excludeEndpoints, 'email']))
  })
  const chosenKey = endpoints && getEndpoint(endpoints, key ?? endpointPreference.read())
  return {
    endpoints: endpoints ?? {},
    chosenKey,
    chosen: chosenKey ? endpoints[chosenKey] : undefined,
    choose(next: string) {
      setKey(next)
      endpointPreference.write(next)
    },
  }
}

const getEndpoint = (endpoints: Endpoints, wanted: unknown): string | undefined =>
  [wanted, 'article'].find((key): key is string => typeof key === 'string' && Object.hasOwn(endpoints, key)) ??
  Object.keys(endpoints)[0]

/** Each kind of mail is a place of its own. */
const flatten = (menu: EndpointMenu): Endpoints =>
  Object.assign({}, ...Object.entries(menu).map(([key, entry]) => (isGroup(entry) ? entry.items : { [key]: entry })))

const isGroup = (entry: Endpoint | EndpointGroup): entry is EndpointGroup => 'items' in entry

export const EndpointMenuButton = ({ endpoints, chosenKey, chosen, choose }: ReturnType<typeof useEndpoints>) => (
  <Menu
    title={t('LIBRARY.LABELS.PREVIEW_PLACE', 'Where it is seen')}
    items={Object.entries(endpoints).map(([value, { name, icon }]) => ({
      value,
      label: labelOf(name),
      icon,
      isSelected: value === chosenKey,
    }))}
    onAction={choose}
  >
    <Button category="blind" size="small" dropdown loading={!chosen}>
      {chosen ? labelOf(chosen.name) : t('LIBRARY.LABELS.PREVIEW_PLACE', 'Where it is seen')}
    </Button>
  </Menu>
)

function labelOf(name: Endpoint['name']): string {
  const { AppPreviewType: types } = RAZEnums
  if (name === types.DeviceApp) return t('LIBRARY.ENDPOINTS.DISPLAY', 'Display')
  if (name === types.EmployeeApp) return t('LIBRARY.ENDPOINTS.EMPLOYEE_APP', 'Employee app')
  if (name === types.EmailSinglePost) return t('LIBRARY.ENDPOINTS.MAIL', 'Email about one post')
  if (name === types.EmailNewsletter) return t('LIBRARY.ENDPOINTS.NEWSLETTER', 'Newsletter')
  if (name === types.EnterpriseMessaging) return t('LIBRARY.ENDPOINTS.CHAT', 'Chat')
  return t('LIBRARY.ENDPOINTS.ARTICLE', 'Article')
}
