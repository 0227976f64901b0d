namespace Brakmoor.Client.Core;

/// <summary>The part of <see cref="Utils"/> that works on the direct children of an object.</summary>
public static class ChildUtils
{
    extension(Utils)
    {
        /// <summary>Reaches every child, also when the action moves children away.</summary>
        public static void ForEach(SceneObject parent, Action<SceneObject> action)
        {
            foreach (var child in parent.Children.ToArray())
            {
                if (child.Parent == parent)
                    action(child);
            }
        }

        /// <summary>Hands every child to a function that gets rid of it, for example by giving it back to a pool.</summary>
        public static void ClearChildren(SceneObject parent, Action<SceneObject> deactivator) => ForEach(parent, deactivator);

        /// <summary>Destroys every child, now or at the end of the frame.</summary>
        public static void ClearChildren(SceneObject parent, bool immediate = false) =>
            ForEach(parent, immediate ? child => child.DestroyNow() : child => child.Destroy());
    }
}
