import { defineService } from '../core/service'
import { readSources } from './read-sources'

/** Whoever reads the news finds what connectors have brought meanwhile. */
export const service = defineService({ operations: {}, meanwhile: readSources })
