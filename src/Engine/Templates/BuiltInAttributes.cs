/*
 * Turns an element's attributes, given as name and text, into settings on a TemplateNode. LayoutOf
 * picks the layout class from the layout attribute or, without one, from the element's lower-cased
 * class name, and AddLayout puts it on the node. That has to happen before Take is called with
 * hasLayout, because Take then looks for the LayoutGroup among the node's components. Take tries
 * place, look and layout in that order and stops at the first that knows the name. Text is parsed
 * at once; settings of components are handed to node.Set as delegates together with the
 * component's index.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The attributes that every element may have: its place, its look and how it lays out its children.</summary>
internal sealed class BuiltInAttributes(TemplateValues values)
{
    /// <summary>Finds the layout that an element brings along; none for a box.</summary>
    public static Type? LayoutOf(TemplateElement element) => (element.Find("layout")?.Value ?? element.Class.ToLowerInvariant()) switch
    {
        "row" => typeof(HorizontalGroup),
        "column" => typeof(VerticalGroup),
        "grid" => typeof(GridGroup),
        _ => null,
    };

    /// <summary>Adds the layout. A column stretches its children; a row keeps their heights and centres them.</summary>
    public static void AddLayout(Type layout, TemplateNode node)
    {
        node.Components.Add(layout);
        // Set addresses a component by its index, and the one just added is the last.
        var group = node.Components.Count - 1;
        if (layout == typeof(VerticalGroup))
            node.Set<VerticalGroup>(group, static column => column.ChildForceExpandWidth = true);
        else if (layout == typeof(HorizontalGroup))
            node.Set<HorizontalGroup>(group, static row => row.ChildAlignment = new Vector2(0, 0.5f));
    }

    /// <summary>Sets the attribute; false when it is none of these.</summary>
    public bool Take(string name, string value, TemplateNode node, bool hasLayout) =>
        TakePlace(name, value, node.Placement) || TakeLook(name, value, node)
        || (hasLayout && TakeLayout(name, value, node, node.Find(typeof(LayoutGroup))));

    /// <summary>
    /// An attribute that is not written leaves its number null, which differs from 0: left="0"
    /// names an edge, so NodePlacement.Apply takes the object out of its parent's layout, while no
    /// left at all keeps it in.
    /// </summary>
    private static bool TakePlace(string name, string value, NodePlacement placement)
    {
        switch (name)
        {
            case "left": placement.Left = TemplateValues.Number(value); return true;
            case "top": placement.Top = TemplateValues.Number(value); return true;
            case "right": placement.Right = TemplateValues.Number(value); return true;
            case "bottom": placement.Bottom = TemplateValues.Number(value); return true;
            case "width": placement.Width = TemplateValues.Number(value); return true;
            case "height": placement.Height = TemplateValues.Number(value); return true;
            case "minWidth": placement.MinWidth = TemplateValues.Number(value); return true;
            case "maxWidth": placement.MaxWidth = TemplateValues.Number(value); return true;
            case "grow": placement.Grow = TemplateValues.Number(value); return true;
            // Writes the same two numbers as width and height, so whichever is taken later wins:
            // size 40 and then width 60 gives 60 by 40.
            case "size": placement.Width = placement.Height = TemplateValues.Number(value); return true;
            // Names all four edges, so the object stretches between them and NodePlacement.Axis
            // ignores width and height. With 10 on the left and 20 on the right, the offsets
            // become 10 and -20.
            case "inset":
                var edges = TemplateValues.ReadEdges(value);
                placement.Left = edges.Left;
                placement.Top = edges.Top;
                placement.Right = edges.Right;
                placement.Bottom = edges.Bottom;
                return true;
            default: return false;
        }
    }

    private bool TakeLook(string name, string value, TemplateNode node)
    {
        switch (name)
        {
            case "active":
                node.IsActive = (bool)values.Read(value, typeof(bool))!;
                return true;
            case "scale":
                node.Scale = new Vector3(TemplateValues.ReadPair(value), 1);
                return true;
            // A negative index means that the node has no Image; the guard then fails and the name
            // ends as not taken. The same goes for tint without a Graphic.
            case "sprite" when node.Find(typeof(Image)) is >= 0 and var image:
                var sprite = (Sprite?)values.Read(value, typeof(Sprite));
                // Inside the delegate image is the component; outside it is the index.
                node.Set<Image>(image, image => image.Sprite = sprite);
                return true;
            case "tint" when node.Find(typeof(Graphic)) is >= 0 and var graphic:
                var color = (Color)values.Read(value, typeof(Color))!;
                node.Set<Graphic>(graphic, graphic => graphic.Color = color);
                return true;
            // Needs no guard as sprite and tint do, since a missing CanvasGroup is added.
            case "alpha":
                var alpha = TemplateValues.Number(value);
                node.Set<CanvasGroup>(node.FindOrAdd(typeof(CanvasGroup)), group => group.Alpha = alpha);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The group must be a valid index, because the grid cases look it up in Components directly.
    /// On rows and columns those cases do not match and the result is false.
    /// </summary>
    private static bool TakeLayout(string name, string value, TemplateNode node, int group)
    {
        switch (name)
        {
            case "pad":
                var padding = TemplateValues.ReadEdges(value);
                node.Set<LayoutGroup>(group, layout => layout.Padding = padding);
                return true;
            case "gap":
                var gap = TemplateValues.ReadPair(value);
                node.Set<LayoutGroup>(group, layout => SetGap(layout, gap));
                return true;
            case "columns" when node.Components[group] == typeof(GridGroup):
                // The cast cuts off fractions: 2.9 gives 2 columns.
                var columns = (int)TemplateValues.Number(value);
                node.Set<GridGroup>(group, grid => grid.Columns = columns);
                return true;
            case "cell" when node.Components[group] == typeof(GridGroup):
                // One number is the height; the columns share the width.
                var cell = value.Contains(' ') ? TemplateValues.ReadPair(value) : new Vector2(0, TemplateValues.Number(value));
                node.Set<GridGroup>(group, grid => grid.CellSize = cell);
                return true;
            case "align":
                var words = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                // Checked here because Align passes over unknown words silently; a new word must
                // be added in both places. An empty value has no words and changes nothing.
                if (Array.Find(words, static word => word is not ("left" or "center" or "right" or "top" or "middle" or "bottom" or "stretch")) is { } bad)
                    throw TemplateValues.Bad(bad, "left, center, right, top, middle, bottom or stretch");
                node.Set<LayoutGroup>(group, layout => Align(layout, words));
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Rows and columns have a single gap and take the X of the pair: 8 and 4 gives 8. Any layout
    /// other than a grid must be a LinearGroup, or the cast throws.
    /// </summary>
    private static void SetGap(LayoutGroup layout, Vector2 gap)
    {
        if (layout is GridGroup grid)
            grid.Spacing = gap;
        else
            ((LinearGroup)layout).Spacing = gap.X;
    }

    private static void Align(LayoutGroup layout, string[] words)
    {
        // Starts from the present alignment, so a word for one axis keeps the other. On a row at
        // (0, 0.5), "right top" gives (1, 1).
        var alignment = layout.ChildAlignment;
        foreach (var word in words)
        {
            // Only words across the group's direction touch stretching, and the last one decides:
            // on a column "center stretch" stretches, "stretch center" does not. On a grid
            // "stretch" has no effect.
            if (layout is LinearGroup linear)
            {
                // An alignment across ends the stretching there.
                if (linear is VerticalGroup && word is "left" or "center" or "right" or "stretch")
                    linear.ChildForceExpandWidth = word == "stretch";
                else if (linear is HorizontalGroup && word is "top" or "middle" or "bottom" or "stretch")
                    linear.ChildForceExpandHeight = word == "stretch";
            }
            alignment = word switch
            {
                "left" => alignment with { X = 0 },
                "center" => alignment with { X = 0.5f },
                "right" => alignment with { X = 1 },
                "top" => alignment with { Y = 1 },
                "middle" => alignment with { Y = 0.5f },
                "bottom" => alignment with { Y = 0 },
                _ => alignment,
            };
        }
        layout.ChildAlignment = alignment;
    }
}
