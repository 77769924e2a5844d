import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'

/** A file that the server is making into one that the library takes. */
export interface ContentConversion {
  id: string
  status: 'Received' | 'Converting' | 'ReadyToDownload' | 'Failed'
  /** Where the new file lies when it is ready. */
  convertedFileUrl?: string
  /** Why it failed, if the server knows. */
  executionInformation?: { error?: string }
}

const base = configurationService.getContentConversionServiceUrl

/** Turns documents of an office, which no display can play, into files that the library takes. */
export const contentConversionService = {
  /** The type is the file's extension, without a dot. */
  createConversion: (conversion: { sourceFileType: string; sourceFileUrl: string }): Task<ContentConversion> =>
    sendHttpRequest({ url: address`${base()}`, method: 'POST', data: conversion }),

  getConversion: (id: string): Task<ContentConversion> => sendHttpRequest({ url: address`${base()}/${id}` }),
}
