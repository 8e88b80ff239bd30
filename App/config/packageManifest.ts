/** The release as its makers count it, shown beside the version that the phone knows. */
export const packageManifest = { name: 'brivola', version: '2.6.7' } as const
