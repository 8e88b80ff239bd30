import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import ts from 'typescript'
import { replyLists, normaliseReply } from './normaliseReply'

/** Fields that the app adds to the server's records */
const ownFields = ['toppings', 'templateIdList', 'vavazTemplates', 'vpaErrorMsg', 'dealType']

const app = join(__dirname, '../..')
const records = new Map<string, ts.TypeNode>()
const replyTypes: ts.TypeNode[] = []

function collect(node: ts.Node) {
  if (ts.isTypeAliasDeclaration(node) && node.getSourceFile().fileName.startsWith('records')) {
    records.set(node.name.text, node.type)
    if (/(Reply|Response)$/.test(node.name.text)) replyTypes.push(node.type)
  }
  // Replies that only one screen reads are typed in that screen's file.
  if (ts.isIntersectionTypeNode(node) && node.types.some(type => type.getText() === 'ServerReply'))
    replyTypes.push(node)
  ts.forEachChild(node, collect)
}
for (const path of readdirSync(app, { recursive: true, encoding: 'utf8' }))
  if (/\.tsx?$/.test(path) && !path.includes('.test.'))
    collect(ts.createSourceFile(path, readFileSync(join(app, path), 'utf8'), ts.ScriptTarget.Latest, true))

/** `place` is the field that contains the record; it is empty for a reply itself. */
type Field = { place: string; name: string; type: string }
const fields: Field[] = []
const seen = new Set<string>()

function findFields(node: ts.Node, place: string) {
  if (ts.isPropertySignature(node) && node.type) {
    const name = node.name.getText()
    if (ownFields.includes(name)) return
    fields.push({ place, name, type: ts.isArrayTypeNode(node.type) ? 'list' : node.type.getText() })
    return findFields(node.type, name)
  }
  if (ts.isTypeReferenceNode(node)) {
    const record = records.get(node.typeName.getText())
    const visit = `${place} ${node.typeName.getText()}`
    if (!record || seen.has(visit)) return
    seen.add(visit)
    return findFields(record, place)
  }
  ts.forEachChild(node, child => findFields(child, place))
}
for (const replyType of replyTypes) findFields(replyType, '')

/** Returns the fields of this type that normaliseReply leaves unchanged. */
function untouched(type: string, sent: unknown) {
  const isUntouched = ({ place, name }: Field) => {
    const path = place ? '' : replyLists.find(([, list]) => list === name)?.[0]
    const record = { [name]: sent }
    normaliseReply(`/${path}`, place ? { [place]: [record] } : record)
    return record[name] === sent
  }
  const found = fields.filter(field => field.type === type && isUntouched(field))
  return [...new Set(found.map(({ name }) => name))]
}

test('normaliseReply knows every list of the records: add a new one to its `listFields`', () => {
  expect(untouched('list', '')).toEqual([])
})

test('normaliseReply knows every text of the records: add a new one to its `textFields`', () => {
  // Names that are a number in another record can't be in `textFields`.
  const numbers = new Set(fields.filter(({ type }) => type.includes('Loose')).map(({ name }) => name))
  expect(untouched('string', 5).filter(name => !numbers.has(name))).toEqual([])
})
