namespace Brakmoor.Client.Ui.Battle;

/// <summary>A page of a sequence that can be shown and played.</summary>
public interface IAnimatable
{
    void Animate();

    void SetActive(bool isActive);
}
