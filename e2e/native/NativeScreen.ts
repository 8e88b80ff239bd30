type Props = Record<string, unknown>
type Node = { view: string; props: Props; handle: unknown; children: Node[] }
type HandleEvent = (handle: unknown, name: string, event: object) => void

/** The views that the app has rendered, as a tree of plain records that can be pressed and filled in */
export class NativeScreen {
  private roots: Node[] = []
  private handle: HandleEvent = () => {}

  constructor(private readonly hasView: (name: string) => boolean) {}

  texts = (nodes = this.roots): string[] =>
    nodes.flatMap(node => (node.view === 'RCTRawText' ? [String(node.props.text)] : this.texts(node.children)))

  shows = (text: string | RegExp) => this.texts().some(shown => matches(shown, text))

  offers = (name: string | RegExp) => this.button(name) !== undefined

  /** VoiceOver reads an accessible view as a whole, and skips the buttons inside. Links in texts are reached. */
  unreachableButtons = (): string[] =>
    flattenVisible(this.roots)
      .filter(({ view, props }) => props.accessible && view !== 'RCTText')
      .flatMap(({ children }) => flattenVisible(children).filter(isButton).map(this.nameOf))

  /** Returns false if there is no such button. */
  press(name: string | RegExp): boolean {
    const button = this.button(name)
    if (button) this.handle(button.handle, 'topClick', {})
    return button !== undefined
  }

  /** Returns false if there is no such field. */
  type(name: string, text: string): boolean {
    const field = flattenVisible(this.roots).findLast(node => /TextInput/.test(node.view) && this.nameOf(node) === name)
    if (field) this.handle(field.handle, 'topChange', { text, eventCount: 1 })
    return field !== undefined
  }

  /** If several match, the last one is on top. */
  private button = (name: string | RegExp) =>
    flattenVisible(this.roots).findLast(node => isButton(node) && matches(this.nameOf(node), name))

  private nameOf = (node: Node) => String(node.props.accessibilityLabel ?? this.texts(node.children).join(''))

  /** The interface that React uses: it creates nodes, clones the changed ones, and completes the root. */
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
    completeRoot: (_root: number, nodes: Node[]) => void (this.roots = nodes),
    dispatchCommand: (node: Node, command: string) => {
      // Animations end at once.
      if (command === 'play') setTimeout(() => this.handle(node.handle, 'topAnimationFinish', {}))
    },
  }
}

const copy = (node: Node, props: Props = {}, children: Node[] = []): Node => ({
  ...node,
  props: { ...node.props, ...props },
  children: [...children],
})

/** Leaves out what is hidden from screen readers. */
const flattenVisible = (nodes: Node[]): Node[] =>
  nodes
    .filter(
      ({ props }) => !props.accessibilityElementsHidden && props.importantForAccessibility !== 'no-hide-descendants',
    )
    .flatMap(node => [node, ...flattenVisible(node.children)])

const isButton = ({ props }: Node) => props.onClick && (props.role ?? props.accessibilityRole)

const matches = (text: string, wanted: string | RegExp) =>
  typeof wanted === 'string' ? text === wanted : wanted.test(text)
