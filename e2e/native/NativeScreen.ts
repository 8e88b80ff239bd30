type Props = Record<string, unknown>
type Node = { view: string; props: Props; handle: unknown; children: Node[] }
type HandleEvent = (handle: unknown, name: string, event: object) => void

/** What the app has drawn, as a tree of plain records, and the customer's finger on it. */
export class NativeScreen {
  private drawn: Node[] = []
  private handle: HandleEvent = () => {}

  constructor(private readonly hasView: (name: string) => boolean) {}

  texts = (nodes = this.drawn): string[] =>
    nodes.flatMap(node => (node.view === 'RCTRawText' ? [String(node.props.text)] : this.texts(node.children)))

  shows = (text: string | RegExp) => this.texts().some(shown => matches(shown, text))

  offers = (name: string | RegExp) => this.button(name) !== undefined

  /** Says whether it was there. */
  press(name: string | RegExp): boolean {
    const button = this.button(name)
    if (button) this.handle(button.handle, 'topClick', {})
    return button !== undefined
  }

  /** Says whether the field was there. */
  type(name: string, text: string): boolean {
    const field = flattenVisible(this.drawn).findLast(node => /TextInput/.test(node.view) && this.nameOf(node) === name)
    if (field) this.handle(field.handle, 'topChange', { text, eventCount: 1 })
    return field !== undefined
  }

  /** What lies above the rest comes last. */
  private button = (name: string | RegExp) =>
    flattenVisible(this.drawn).findLast(node => isButton(node) && matches(this.nameOf(node), name))

  private nameOf = (node: Node) => String(node.props.accessibilityLabel ?? this.texts(node.children).join(''))

  /** React makes new nodes, copies those that change, and hands over the whole at the end. */
  readonly manager = {
    registerEventHandler: (handle: HandleEvent) => void (this.handle = handle),
    createNode: (_tag: number, view: string, _root: number, props: Props | null, handle: unknown): Node => {
      if (!this.hasView(view)) throw new Error(`This phone has no view "${view}"`)
      return { view, props: props ?? {}, handle, children: [] }
    },
    cloneNodeWithNewProps: (node: Node, props: Props) => copy(node, props, node.children),
    cloneNodeWithNewChildren: (node: Node) => copy(node),
    cloneNodeWithNewChildrenAndProps: (node: Node, props: Props) => copy(node, props),
    appendChild: (node: Node, child: Node) => void node.children.push(child),
    createChildSet: () => [],
    appendChildToSet: (nodes: Node[], node: Node) => void nodes.push(node),
    completeRoot: (_root: number, nodes: Node[]) => void (this.drawn = nodes),
    dispatchCommand: (node: Node, command: string) => {
      // An animation is over at once.
      if (command === 'play') setTimeout(() => this.handle(node.handle, 'topAnimationFinish', {}))
    },
  }
}

const copy = (node: Node, props: Props = {}, children: Node[] = []): Node => ({
  ...node,
  props: { ...node.props, ...props },
  children: [...children],
})

/** Without what the phone's screen reader passes over */
const flattenVisible = (nodes: Node[]): Node[] =>
  nodes
    .filter(
      ({ props }) => !props.accessibilityElementsHidden && props.importantForAccessibility !== 'no-hide-descendants',
    )
    .flatMap(node => [node, ...flattenVisible(node.children)])

const isButton = ({ props }: Node) => props.onClick && (props.role ?? props.accessibilityRole)

const matches = (text: string, wanted: string | RegExp) =>
  typeof wanted === 'string' ? text === wanted : wanted.test(text)
