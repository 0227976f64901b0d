global using Brakmoor.Engine.Input;
global using Brakmoor.Engine.Mathematics;
global using Brakmoor.Engine.Platform;
global using Brakmoor.Engine.Resources;
global using Brakmoor.Engine.Scenes;
global using Brakmoor.Engine.Ui;
global using Brakmoor.Testing;
