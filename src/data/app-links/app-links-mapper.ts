import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import type { AppLink, AppLinkCategory, UrlMetadata } from './app-link'

/** What the server sends of a record: fields that say nothing may be missing. */
export type Sent<Item extends { id: string }> = Pick<Item, 'id'> & {
  [Field in keyof Item]?: Item[Field] | null | undefined
}

export const appLinksMapper = {
  /** Also takes an entry of the menu that is a link, and leaves out what only the entry has. */
  mapAppLink: (sent: Sent<AppLink>): AppLink => ({
    id: sent.id,
    name: sent.name ?? '',
    description: sent.description ?? '',
    url: sent.url ?? '',
    openLinkIn: sent.openLinkIn ?? AppLinksEnums.LaunchType.NewTab,
    promotedTo: sent.promotedTo ?? [],
    iconClass: sent.iconClass ?? '',
    iconClassFilled: sent.iconClassFilled || fill(sent.iconClass ?? ''),
    color: sent.color ?? '',
    thumbnailUrl: sent.thumbnailUrl ?? '',
    isEnabled: sent.isEnabled ?? true,
    queryParameters: sent.queryParameters ?? [],
    isSignedIdentity: sent.isSignedIdentity ?? false,
    rules: sent.rules ?? [],
    ...(sent.category && { category: sent.category }),
    variations: sent.variations ?? [],
    ...(sent.createdAt && { createdAt: sent.createdAt }),
  }),

  mapCategory: ({ id, name, variations }: Sent<AppLinkCategory>): AppLinkCategory => ({
    id,
    name: name ?? '',
    variations: variations ?? [],
  }),

  mapUrlMetadata: (sent: Partial<UrlMetadata>): UrlMetadata => ({
    title: sent.title ?? '',
    description: sent.description ?? '',
    iconUrl: sent.iconUrl ?? '',
    isValid: sent.isValid ?? false,
    isEmbeddable: sent.isEmbeddable ?? false,
  }),
}

/** "icon-menu-home-line" is drawn as "icon-menu-home-filled" where people are. */
const fill = (iconClass: string) => iconClass && `${iconClass.replace(/-line$/, '')}-filled`
