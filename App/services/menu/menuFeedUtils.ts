export * from './menuLookups'
