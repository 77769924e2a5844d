/*
 * Reads and writes themes over HTTP, for the account and for single layers. Each call works out
 * its address when it is made, and answers that callers use as a `Theme` pass through
 * `mapMapper.mapTheme` first. Nothing is kept here, so whoever caches a theme has to refresh it
 * after a write, as `themeHelper.saveTheme` does.
 */
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { mapMapper } from './map-mapper'
import type { ServerTheme, Theme, ThemeProperty } from './map-theme'

/** How plans look: an account has one theme, and each of its layers may differ from it. */
export const themeClient = {
  getThemes: (criteria?: Criteria): Task<ListPage<Theme>> =>
    readPage(address`${base()}/themes`, criteria, mapMapper.mapTheme),
  // An empty id counts as none, so `getTheme('')` asks for `/themes/default`. Callers must allow
  // for null.
  getTheme: (themeId?: string): Task<Theme | null> =>
    sendHttpRequest<ServerTheme>({ url: address`${base()}/themes/${themeId || accountTheme}` }).map(
      ifFilled(mapMapper.mapTheme),
    ),
  getLayerTheme: (settingId: string, themeId?: string): Task<Theme | null> =>
    sendHttpRequest<ServerTheme>({
      url: address`${base()}/layers/settings/${settingId}/themes/${themeId || accountTheme}`,
    }).map(ifFilled(mapMapper.mapTheme)),

  createTheme: (theme: Omit<ServerTheme, 'id'>): Task<Theme> =>
    sendHttpRequest<ServerTheme>({ url: address`${base()}/themes`, method: 'POST', data: theme }).map(
      mapMapper.mapTheme,
    ),
  // Passes the answer on unmapped, so don't read a `Theme` from it.
  updateTheme: (themeId: string, properties: readonly ThemeProperty[]): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/themes/${themeId}`, method: 'PUT', data: { properties } }),
  // Posts to the address that `getLayerTheme` reads.
  updateLayerTheme: (settingId: string, properties: readonly ThemeProperty[], themeId?: string): Task<Theme> =>
    sendHttpRequest<ServerTheme>({
      url: address`${base()}/layers/settings/${settingId}/themes/${themeId || accountTheme}`,
      method: 'POST',
      data: { properties },
    }).map(mapMapper.mapTheme),
  deleteTheme: (themeId: string): Task<true> =>
    sendHttpRequest({ url: address`${base()}/themes/${themeId}`, method: 'DELETE' }).map(() => true),
}

/**
 * Declared below the object because methods read it only when called; a call while this module
 * loads would throw.
 */
const accountTheme = 'default'
const base = configurationService.getMapsUrl
