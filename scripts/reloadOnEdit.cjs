/**
 * A Babel plugin for `npm run dev`. An edit runs its module again, and those that import it, up to the nearest
 * views. That is not enough for a module with a class, whose stores and view models would keep their old code,
 * and too much for `App.tsx`, which would start the app a second time. These load the page anew.
 * Needed until react-refresh renews what was made of an edited class.
 */
module.exports = ({ template }) => ({
  name: 'reload-on-edit',
  visitor: {
    Program(program, { filename }) {
      if (filename.includes('node_modules')) return;
      const hasClass = program.node.body.some(
        (node) => (node.declaration ?? node).type === 'ClassDeclaration',
      );
      if (hasClass || /[\\/]App\.tsx$/.test(filename)) {
        program.pushContainer('body', template.ast('module.hot?.dispose(() => location.reload());'));
      }
    },
  },
});
