import { createInstance } from './instance'

export const demoInstance = createInstance()
