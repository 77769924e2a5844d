/*
 * Serves the article operations for 'Page' under the path /pages.
 */
import { defineService } from '../core/service'
import { articleOperations } from './articles'

export const service = defineService({ collections: { '/': { operations: articleOperations('Page', '/pages') } } })
