namespace Brakmoor.Client.Core;

/// <summary>The part of <see cref="Utils"/> that works on the direct children of an object.</summary>
public static class ChildUtils
{
    extension(Utils)
    {
        /// <summary>Visits every child, even if the action reparents children.</summary>
        public static void ForEach(SceneObject parent, Action<SceneObject> action)
        {
            foreach (var child in parent.Children.ToArray())
            {
                if (child.Parent == parent)
                    action(child);
            }
        }

        /// <summary>Passes every child to a function that removes it, for example by returning it to a pool.</summary>
        public static void ClearChildren(SceneObject parent, Action<SceneObject> deactivator) => ForEach(parent, deactivator);

        /// <summary>Destroys every child, now or at the end of the frame.</summary>
        public static void ClearChildren(SceneObject parent, bool immediate = false) =>
            ForEach(parent, immediate ? child => child.DestroyNow() : child => child.Destroy());
    }
}
