namespace UI.Sources;

/// <summary>A screen that handles going back itself while it is on top of the back stack.</summary>
public interface IBackButtonOverride
{
    void OnBackButtonPressed();
}
