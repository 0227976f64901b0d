namespace Brakmoor.Client.Ui.Framework;

/// <summary>A part of a scene's interface that stays while the panels change, such as the top bar.</summary>
public interface IOverlayRegisteredPanel;
