using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Mosslight.Engine;

/// <summary>
/// Reads a template or scene file and the templates it uses into one tree.
/// <code>
/// &lt;template params="text click= icon="&gt;              a parameter with "=" may be left out or empty
///   &lt;object name="Button" size="400 120"&gt;
///     &lt;Button click="{click}" /&gt;                     a component: attributes are its bound members
///     &lt;object id="icon"&gt;&lt;Image sprite="{icon}" /&gt;&lt;/object&gt;
///     &lt;object slot="true" /&gt;                         takes the objects that a user writes inside its use element
///   &lt;/object&gt;
/// &lt;/template&gt;
///
/// &lt;use template="Button" id="ok" at="0 -820" text="confirm" click="OnClickOk(1)" /&gt;
/// </code>
/// An attribute whose value is just an empty parameter counts as not written. "#ok" means the object of that id, or the
/// component on it that the member wants; "#ok/icon" goes on by names. A signal names a method of a component on the object or above it.
/// </summary>
sealed class TemplateCompiler(Runtime runtime, string name)
{
    const int DeepestUse = 40;

    readonly List<Action> later = []; // references may point forwards
    readonly List<string> using_ = [];
    int count;
    bool isPart; // made to be used by others, who bring the handlers

    /// <summary>One file's ids and parameters; ids not found here are looked for in the file that uses it.</summary>
    sealed class Scope(string file, Scope? outer, XElement? user = null)
    {
        public string File { get; } = file;
        public Scope? Outer { get; } = outer;
        public XElement? User { get; } = user;
        public readonly Dictionary<string, ObjectNode> Ids = [];
        public readonly Dictionary<string, string> Parameters = [];
        public ObjectNode? Slot;

        /// <summary>
        /// Parameters without a value, because the template is opened alone and only its users could give one. What depends on
        /// them stays unset.
        /// </summary>
        public readonly List<string> Unknown = [];
        public bool Lacks(string text) => Unknown.Exists(text.Contains);
    }

    public Template Compile()
    {
        var (root, file) = Load(name, null, 0);
        var scope = new Scope(file, null);
        bool isScene = root.Name.LocalName == "scene";
        isPart = root.Name.LocalName == "template";
        var roots = new List<ObjectNode>();
        if (isScene)
            foreach (var element in root.Elements()) roots.Add(ObjectOf(element, null, scope));
        else
        {
            ReadParameters(root, scope, null);
            roots.Add(ObjectOf(RootObject(root, scope), null, scope));
        }
        foreach (var finish in later) finish();
        return new Template(name, isScene, [.. roots], count, runtime);
    }

    (XElement Root, string File) Load(string template, XElement? user, int line, string userFile = "")
    {
        if (runtime.Templates.Source(template) is not var (file, text))
            throw new TemplateException(user == null ? template : userFile, line, $"there is no template '{template}'");
        try { return (XDocument.Parse(text, LoadOptions.SetLineInfo).Root!, file); }
        catch (XmlException e) { throw new TemplateException(file, e.LineNumber, e.Message); }
    }

    static XElement RootObject(XElement root, Scope scope)
    {
        if (root.Name.LocalName != "template") return root;
        var inside = root.Elements().ToArray();
        return inside.Length == 1 ? inside[0] : throw Fault(root, scope, "a template holds exactly one object");
    }

    /// <summary>Matches what the user of a template writes with what the template declares.</summary>
    static void ReadParameters(XElement root, Scope scope, IReadOnlyDictionary<string, string>? given)
    {
        if (root.Name.LocalName != "template") return;
        foreach (string declared in (root.Attribute("params")?.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = declared.IndexOf('=');
            string parameter = equals < 0 ? declared : declared[..equals];
            if (given != null && given.TryGetValue(parameter, out string? value) && (value != "" || equals < 0)) scope.Parameters[parameter] = value;
            else if (equals >= 0) scope.Parameters[parameter] = declared[(equals + 1)..];
            else if (given == null)
            {
                scope.Parameters[parameter] = "";
                scope.Unknown.Add($"{{{parameter}}}");
            }
            else throw new TemplateException(scope.Outer!.File, 0, $"'{scope.File}' needs the parameter '{parameter}'");
        }
    }

    ObjectNode ObjectOf(XElement element, ObjectNode? parent, Scope scope)
    {
        switch (element.Name.LocalName)
        {
            case "use": return Use(element, parent, scope);
            case "object": break;
            default: throw Fault(element, scope, $"expected an object, found '{element.Name.LocalName}'");
        }
        var node = new ObjectNode { Parent = parent, Index = count++ };
        foreach (var attribute in element.Attributes()) ReadObjectAttribute(node, attribute, element, scope);
        Fill(node, element, scope);
        return node;
    }

    void Fill(ObjectNode node, XElement element, Scope scope)
    {
        foreach (var child in element.Elements())
            if (child.Name.LocalName is "object" or "use") node.Children.Add(ObjectOf(child, node, scope));
            else node.Components.Add(ComponentOf(child, node, scope));
    }

    ObjectNode Use(XElement element, ObjectNode? parent, Scope outer)
    {
        string template = element.Attribute("template")?.Value ?? throw Fault(element, outer, "'use' names no template");
        template = Expand(template, outer, element);
        if (using_.Contains(template) || template == name || using_.Count > DeepestUse)
            throw Fault(element, outer, $"the template '{template}' uses itself");
        using_.Add(template);
        var (root, file) = Load(template, element, LineOf(element), outer.File);
        var scope = new Scope(file, outer, element);
        var declared = (root.Attribute("params")?.Value ?? "").Split([' ']).Select(p => p.Split('=')[0]).ToHashSet();
        var given = element.Attributes().Where(a => declared.Contains(a.Name.LocalName))
            .ToDictionary(a => a.Name.LocalName, a => Expand(a.Value, outer, element));
        try { ReadParameters(root, scope, given); }
        catch (TemplateException e) { throw Fault(element, outer, e.Message[(e.Message.IndexOf(": ", StringComparison.Ordinal) + 2)..]); }
        foreach (var (parameter, value) in given)
            if (value == "" && scope.Parameters[parameter] == "" && outer.Lacks(element.Attribute(parameter)!.Value))
                scope.Unknown.Add($"{{{parameter}}}");

        var node = ObjectOf(RootObject(root, scope), parent, scope);
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName == "slot") outer.Slot = scope.Slot ?? node;
            else if (attribute.Name.LocalName != "template" && !given.ContainsKey(attribute.Name.LocalName))
                ReadObjectAttribute(node, attribute, element, outer);
        using_.RemoveAt(using_.Count - 1);

        var inside = scope.Slot ?? node;
        foreach (var child in element.Elements())
            if (child.Name.LocalName is "object" or "use") inside.Children.Add(ObjectOf(child, inside, outer));
            else node.Components.Add(ComponentOf(child, node, outer));
        return node;
    }

    void ReadObjectAttribute(ObjectNode node, XAttribute attribute, XElement element, Scope scope)
    {
        string key = attribute.Name.LocalName, text = Expand(attribute.Value, scope, element);
        if (text == "" && attribute.Value != "") return;
        try
        {
            switch (key)
            {
                case "name": node.Name = text; break;
                case "id":
                    if (!scope.Ids.TryAdd(text, node)) throw Fault(element, scope, $"the id '{text}' stands twice");
                    if (node.Name == "object") node.Name = text;
                    break;
                case "tag": node.Tag = text; break;
                case "layer": node.Layer = (int)TemplateValues.Read(typeof(int), text); break;
                case "active": node.Active = (bool)TemplateValues.Read(typeof(bool), text); break;
                case "slot": scope.Slot = node; break;
                default:
                    if (!PlaceSpec.Knows(key)) throw Fault(element, scope, $"unknown attribute '{key}'");
                    node.Place.Read(key, text);
                    break;
            }
        }
        catch (FormatException e) { throw Fault(element, scope, $"{key}: {e.Message}"); }
    }

    ComponentNode ComponentOf(XElement element, ObjectNode node, Scope scope)
    {
        var type = ComponentNames.Find(element.Name.LocalName, out string? fault);
        if (fault != null) throw Fault(element, scope, fault);
        if (type == null) throw Fault(element, scope, $"there is no component '{element.Name.LocalName}'");
        var component = new ComponentNode(type);
        ReadSettings(component.Settings, type, element, node, component, scope);
        return component;
    }

    void ReadSettings(List<Setting> into, Type type, XElement element, ObjectNode node, ComponentNode component, Scope scope)
    {
        var bound = BoundType.Of(type);
        var missing = bound.Members.Where(m => m.Required).ToList();
        foreach (var attribute in element.Attributes())
        {
            string key = attribute.Name.LocalName, text = Expand(attribute.Value, scope, element);
            var member = bound.Find(key) ?? throw Fault(element, scope, $"{type.Name} has no bound member '{key}'");
            missing.Remove(member);
            if (text == "" && attribute.Value != "" || scope.Lacks(attribute.Value)) continue;
            var place = Origin(attribute, element, scope);
            try { Read(into, member, text, place, node, component, scope); }
            catch (FormatException e) { throw Fault(place, $"{key}: {e.Message}"); }
        }
        foreach (var rows in element.Elements().GroupBy(e => e.Name.LocalName))
        {
            var member = bound.Members.FirstOrDefault(m => Lists.ElementOf(m.Type) is { } e && RowType(e, rows.Key) != null)
                ?? throw Fault(rows.First(), scope, $"{type.Name} takes no '{rows.Key}'");
            missing.Remove(member);
            var found = rows.Select(row =>
            {
                var settings = new List<Setting>();
                var rowType = RowType(Lists.ElementOf(member.Type)!, rows.Key)!;
                ReadSettings(settings, rowType, row, node, component, scope);
                return (rowType, settings);
            }).ToList();
            into.Add(new RowsSetting(member, Lists.ElementOf(member.Type)!, found));
        }
        if (missing.Count > 0) throw Fault(element, scope, $"{type.Name} needs '{missing[0].Name}'");
    }

    /// <summary>The type of a data row inside a component's element, if the row has the name of that type, in any letter case; else null.</summary>
    static Type? RowType(Type element, string row) =>
        element.Name.Equals(row, StringComparison.OrdinalIgnoreCase) && !typeof(Component).IsAssignableFrom(element) ? element : null;

    void Read(List<Setting> into, BoundMember member, string text, Place place, ObjectNode node, ComponentNode component, Scope scope)
    {
        var type = member.Type;
        if (typeof(SignalBase).IsAssignableFrom(type))
            later.Add(() =>
            {
                if (SignalOf(member, text, place, node, component) is { } signal) into.Add(signal);
            });
        else if (IsReference(type))
            later.Add(() => into.Add(new ReferenceSetting(member, ReferenceTo(text, type, place, scope))));
        else if (typeof(IMadeFrom).IsAssignableFrom(type))
        {
            var source = type.GetConstructors()[0].GetParameters()[0].ParameterType;
            later.Add(() => into.Add(new MadeSetting(member, ReferenceTo(text, source, place, scope))));
        }
        else if (Lists.ElementOf(type) is { } item && !TemplateValues.CanRead(type))
        {
            string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (IsReference(item))
                later.Add(() => into.Add(
                    new ReferenceListSetting(member, item, [.. parts.Select(p => ReferenceTo(p, item, place, scope))])));
            else if (AssetFinder(item) is { } find)
            {
                Expect(item, text);
                into.Add(new AssetSetting(member, place.ToString(), () => Lists.Fit(type, ToArray(item, parts.Select(find)))));
            }
            else
                into.Add(new ValueSetting(member, Lists.Fit(type, ToArray(item, parts.Select(p => (object?)TemplateValues.Read(item, p))))));
        }
        else if (AssetFinder(type) is { } find)
        {
            Expect(type, text);
            into.Add(new AssetSetting(member, place.ToString(), () => find(text)));
        }
        else if (TemplateValues.CanRead(Nullable.GetUnderlyingType(type) ?? type))
            into.Add(new ValueSetting(member, TemplateValues.Read(type, text)));
        else throw Fault(place, $"{member.Name}: templates cannot set a {type.Name}");
    }

    static bool IsReference(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    static Array ToArray(Type item, IEnumerable<object?> values)
    {
        object?[] all = values.ToArray();
        var array = Array.CreateInstance(item, all.Length);
        for (int i = 0; i < all.Length; i++) array.SetValue(all[i], i);
        return array;
    }

    Func<string, object?>? AssetFinder(Type type)
    {
        if (type == typeof(Template)) return key => runtime.Templates.Get(key);
        return runtime.Templates.AssetTypes.GetValueOrDefault(type);
    }

    void Expect(Type type, string text)
    {
        foreach (string key in text.Split(' ', StringSplitOptions.RemoveEmptyEntries)) runtime.Templates.Expect(type, key);
    }

    NodeReference ReferenceTo(string text, Type wanted, Place place, Scope scope)
    {
        if (!text.StartsWith('#')) throw Fault(place, $"'{text}' should be an id such as #list");
        string[] steps = text[1..].Split('/');
        ObjectNode? node = null;
        for (var s = scope; s != null && node == null; s = s.Outer) node = s.Ids.GetValueOrDefault(steps[0]);
        foreach (string? step in steps.Skip(1)) node = node?.Children.Find(c => c.Name == step);
        if (node == null) throw Fault(place, $"nothing here has the id '{text}'");
        if (wanted != typeof(SceneObject) && !node.Components.Exists(c => wanted.IsAssignableFrom(c.Type)))
            throw Fault(place, $"'{text}' has no {wanted.Name}");
        return new NodeReference(node, wanted);
    }

    SignalSetting? SignalOf(BoundMember member, string text, Place place, ObjectNode node, ComponentNode self)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        int bracket = text.IndexOf('(');
        string method = bracket < 0 ? text : text[..bracket];
        string? written = bracket < 0 ? null : text[(bracket + 1)..].TrimEnd(')');
        var given = member.Type.IsGenericType ? member.Type.GetGenericArguments()[0] : null;
        for (var at = node; at != null; at = at.Parent)
        {
            SignalSetting? signal = null;
            foreach (var component in at.Components)
            {
                if (component == self || Fitting(component.Type) is not { } found) continue;
                if (signal != null) throw Fault(place, $"several components of one object have a fitting method '{text}'");
                signal = new(member, at, component.Type, found,
                    written == null ? null : TemplateValues.Read(found.GetParameters()[0].ParameterType, written));
            }
            if (signal != null) return signal;
        }
        if (isPart) return null;
        throw Fault(place, $"no component here or above has a fitting method '{text}'");

        MethodInfo? Fitting(Type handler)
        {
            for (Type? type = handler; type != null && type != typeof(Component); type = type.BaseType)
                foreach (var found in type.GetMethods(any | BindingFlags.DeclaredOnly))
                    if (found.Name == method && IsFitting(found.GetParameters())) return found;
            return null;
        }

        bool IsFitting(ParameterInfo[] parameters) => written == null
            ? parameters.Length == 0 || parameters.Length == 1 && parameters[0].ParameterType == given
            : parameters.Length == 1;
    }

    /// <summary>Where a value was written: for a parameter, in the file that uses the template.</summary>
    static Place Origin(XAttribute attribute, XElement element, Scope scope)
    {
        while (attribute.Value is ['{', .. var parameter, '}'] && !parameter.Contains('}') && scope is { User: { } user, Outer: { } outer }
            && user.Attribute(parameter) is { } given) (attribute, element, scope) = (given, user, outer);
        return new(element, scope);
    }

    readonly record struct Place(XElement Element, Scope Scope)
    {
        public override string ToString() => $"{Scope.File}({LineOf(Element)})";
    }

    /// <summary>Puts the parameters into an attribute: "{name}".</summary>
    static string Expand(string text, Scope scope, XElement element)
    {
        for (int from = 0; (from = text.IndexOf('{', from)) >= 0;)
        {
            int to = text.IndexOf('}', from);
            if (to < 0) break;
            string key = text[(from + 1)..to];
            if (!scope.Parameters.TryGetValue(key, out string? value))
            {
                if (key.Length > 0 && char.IsLetter(key[0])) throw Fault(element, scope, $"there is no parameter '{key}'");
                from = to;
                continue;
            }
            text = string.Concat(text.AsSpan(0, from), value, text.AsSpan(to + 1));
            from += value.Length;
        }
        return text;
    }

    static TemplateException Fault(Place place, string message) => Fault(place.Element, place.Scope, message);
    static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;
    static TemplateException Fault(XElement element, Scope scope, string message) => new(scope.File, LineOf(element), message);
}
