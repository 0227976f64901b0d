using System.Collections;

namespace Brakmoor.Client.Toolbox;

/// <summary>A number that stays hidden until it is displayed with an animation.</summary>
public abstract class AnimatedDisplay : Component
{
    private int _Number;

    public virtual void Prepare(int number)
    {
        _Number = number;
        SceneObject.IsActive = false;
    }

    public virtual void Display()
    {
        SceneObject.IsActive = true;
        StartRoutine(Animate(_Number));
    }

    protected abstract IEnumerator Animate(int number);
}
