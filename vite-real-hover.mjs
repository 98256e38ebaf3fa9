/**
 * A finger can't hover, yet browsers leave `:hover` on what it has tapped until the next tap.
 * So every rule for hovering counts only where a pointer really hovers.
 * @type {import("postcss").Plugin}
 */
export const realHover = {
  postcssPlugin: "real-hover",
  Once(root, { AtRule }) {
    const rules = [];
    root.walkRules(/:hover/, (rule) => {
      rules.push(rule);
    });
    for (const rule of rules) {
      const others = rule.selectors.filter((selector) => !selector.includes(":hover"));
      const hovering = rule.clone({ selectors: rule.selectors.filter((one) => !others.includes(one)) });
      rule.after(new AtRule({ name: "media", params: "(hover: hover)", nodes: [hovering] }));
      if (others.length) rule.selectors = others;
      else rule.remove();
    }
  },
};
