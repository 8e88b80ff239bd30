export * from './choiceBuilders'
export * from './menuLookups'
