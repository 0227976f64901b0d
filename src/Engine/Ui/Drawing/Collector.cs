/*
 * Walks one canvas depth first and fills its batch with quads and its target list with pointer
 * areas. Collect empties the lists, takes the inherited view from Above and starts Visit, which
 * passes each child a view extended by its parents. Draw runs the graphics of one object through
 * the shared pen. Nested canvases are only listed and marked stale, not drawn into this batch.
 */
namespace Brakmoor.Engine.Ui;

/// <summary>
/// Traverses a canvas in drawing order. One pass draws the elements and records their hit areas, so the element
/// drawn on top is also the one that is hit.
/// </summary>
internal sealed class Collector(Screen screen)
{
    private readonly Pen _pen = new(screen);

    public void Collect(Canvas canvas)
    {
        canvas.Nested.Clear();
        canvas.Targets.Clear();
        canvas.Batch.Clear();
        Visit(canvas, canvas.SceneObject, Above(canvas.SceneObject.Parent));
        canvas.Batch.Close();
    }

    // A nested canvas moves and fades with its parents, but is not clipped by them.
    private View Above(SceneObject? parent)
    {
        // The recursion ends at the first ancestor without a box, where reference units are scaled
        // to pixels and the whole screen is the clip.
        if (parent?.Transform is not Box box)
            return new View(Matrix3x2.CreateScale(screen.Scale), new Rect(0, 0, screen.Size.X, screen.Size.Y), 1, 0, true);

        var view = Above(parent.Parent).In(parent);
        return view with { ToScreen = box.ToParent() * view.ToScreen };
    }

    private void Visit(Canvas canvas, SceneObject sceneObject, View view)
    {
        if (!sceneObject.IsActive || sceneObject.Transform is not Box box)
            return;
        if (box.Canvas is { } nested && nested != canvas)
        {
            // Its own view is built from these parents by Above, so a change to them can make its
            // contents outdated.
            nested.IsStale = true;
            canvas.Nested.Add(nested);
            return;
        }

        view = view.In(sceneObject) with { ToScreen = box.ToParent() * view.ToScreen };
        // The children are skipped too, since they would inherit the same unusable matrix.
        if (!HasValidPlace(box, view.ToScreen))
            return;

        // Hidden objects are still traversed, because a group inside may ignore its parents.
        if (view.Alpha > 0)
            Draw(canvas, box, view);
        // Narrowed only after Draw, so the clip applies to the children and not to the element
        // itself.
        if (Clips(sceneObject))
            view = view with { Clip = view.Clip.Intersect(Rect.Around(view.ToScreen, box.KnownSize).Round()) };
        for (int i = 0; i < sceneObject.ChildList.Count; i++)
            Visit(canvas, sceneObject.ChildList[i], view);
    }

    private void Draw(Canvas canvas, Box box, in View view)
    {
        bool catches = false;
        IHitArea? hitArea = null;
        foreach (var component in box.SceneObject.ComponentList)
        {
            if (!component.IsEnabled)
                continue;

            catches |= component is IPointerTarget or Element { CatchesPointer: true };
            hitArea ??= component as IHitArea;
            if (component is not Graphic graphic)
                continue;

            // Begun again for each graphic, which resets the pen's clip and sector even if the
            // previous one threw halfway through a shape.
            _pen.Begin(canvas.Batch, view, box.KnownSize);
            try
            {
                graphic.DrawWith(_pen);
            }
            catch (Exception exception)
            {
                graphic.Report(Callback.Draw, exception);
            }
        }
        // Added before the children are visited, so later targets lie on top of earlier ones.
        if (catches && view.BlocksPointer)
            canvas.Targets.Add(new Target(box.SceneObject, view.ToScreen, box.KnownSize, view.Clip, hitArea));
    }

    private static bool Clips(SceneObject sceneObject)
    {
        foreach (var component in sceneObject.ComponentList)
            if (component is Element { Clips: true, IsEnabled: true })
                return true;
        return false;
    }

    private static bool HasValidPlace(Box box, Matrix3x2 toScreen)
    {
        var corner = Vector2.Transform(box.KnownSize, toScreen);
        // One sum tests both coordinates: NaN or infinity in either survives the addition, and
        // opposite infinities give NaN.
        bool isInvalid = !float.IsFinite(corner.X + corner.Y);
        if (isInvalid && !box.HasInvalidPlace)
            EngineLog.Warning($"{box.SceneObject} is not drawn: its place or size is not a number.", box.SceneObject);
        box.HasInvalidPlace = isInvalid;
        return !isInvalid;
    }
}
