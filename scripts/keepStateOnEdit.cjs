/**
 * A Babel plugin for `npm run dev`. Fast Refresh keeps a view's state only if it can read the list of its hooks.
 * For `observer(() => …)` it writes that list twice with the same syntax nodes, and Expo's rewriting of imports
 * visits a node once: the second list would name hooks that do not exist. So each list gets nodes of its own.
 * Needed until react-refresh gives each of the two lists nodes of its own.
 */
module.exports = ({ types }) => ({
  name: 'keep-state-on-edit',
  visitor: {
    Program: {
      exit(program) {
        types.traverseFast(program.node, (node) => {
          const hooks = types.isCallExpression(node) && /^_s\d*$/.test(node.callee.name) && node.arguments[3];
          if (hooks) node.arguments[3] = types.cloneNode(hooks);
        });
      },
    },
  },
});
